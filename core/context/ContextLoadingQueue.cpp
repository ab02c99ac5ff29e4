/*
 * Runs loading tasks in a chain: RunNext builds and starts one, and its TaskComplete leads through
 * OnTaskComplete to the next, until the completion callbacks run. A refused task stays in
 * _running, where the retry function can run it again.
 */
#include "core/context/ContextLoadingQueue.h"

#include "engine/base/Log.h"
#include "engine/tasks/Frame.h"

namespace Core {

ContextLoadingQueue& ContextLoadingQueue::WithLogs(bool enable) {
  _withLogs = enable;
  return *this;
}

ContextLoadingQueue& ContextLoadingQueue::WithProgressCallback(std::function<void(float)> callback) {
  _progressCallback = std::move(callback);
  return *this;
}

ContextLoadingQueue& ContextLoadingQueue::WithRefusalCallback(
    std::function<void(std::function<void()> again)> callback) {
  _refusalCallback = std::move(callback);
  return *this;
}

ContextLoadingQueue& ContextLoadingQueue::WithCallback(std::function<void()> callback) {
  _queueComplete.push_back(std::move(callback));
  return *this;
}

void ContextLoadingQueue::Run() {
  Say("running loading queue...");
  Report(0);
  RunNext();
}

void ContextLoadingQueue::RunNext() {
  // Holds at once for an empty queue, which then completes immediately.
  if (_started == _tasks.size()) {
    for (const auto& callback : _queueComplete) callback();
    Report(1);
    Say("loading queue complete!");
    return;
  }
  // Counted before the task runs, so _started - 1 is the index of the running task.
  const QueuedTask& task = _tasks[_started++];
  _running = task.Make(_container);
  _running->TaskComplete.Subscribe(_subscriptions, this, &ContextLoadingQueue::OnTaskComplete);
  _running->TaskRefused.Subscribe(_subscriptions, [this] {
    if (_refusalCallback) _refusalCallback([this] { _running->Run(); });
  });
  Say("running task " + task.Name + "...");
  // With four tasks, the first reports 0.25 as it starts, and the last reports 1 before its work
  // is done.
  Report(static_cast<float>(_started) / static_cast<float>(_tasks.size()));
  // Must come last: a task may complete within this call, which already replaces _running.
  _running->Run();
}

void ContextLoadingQueue::OnTaskComplete() {
  Say("task " + _tasks[_started - 1].Name + " complete!");
  Frame::Retire(std::move(_running));  // it is still raising TaskComplete
  RunNext();
}

void ContextLoadingQueue::Report(float progress) {
  if (_progressCallback) _progressCallback(progress);
}

void ContextLoadingQueue::Say(const std::string& line) {
  if (_withLogs) Log::Info("{}", line);
}

}  // namespace Core
