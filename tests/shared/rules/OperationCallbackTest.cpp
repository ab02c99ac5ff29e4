#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "shared/rules/callbacks/OperationCallback.h"

namespace Backend::Shared::OperationCallbacks {

struct OperationCallbackTest : testing::Test {
  OperationCallbacksQueue Queue;
  OperationCallback<> Plain{Queue};
  OperationCallback<int> WithValue{Queue};
  std::vector<std::string> Heard;
  Subscriptions Mine;

  void Hear(const std::string& name) {
    Plain.Subscribe(Mine, [this, name] { Heard.push_back(name); });
  }
};

TEST_F(OperationCallbackTest, TellsInTheOrderOfFiringWhenTheQueueIsDrained) {
  Hear("plain");
  WithValue.Subscribe(Mine, [this](int value) { Heard.push_back(std::to_string(value)); });
  WithValue.Enqueue(1);
  Plain.Enqueue();
  WithValue.Enqueue(2);
  EXPECT_TRUE(Heard.empty());
  Queue.Invoke();
  EXPECT_EQ(Heard, (std::vector<std::string>{"1", "plain", "2"}));
}

TEST_F(OperationCallbackTest, QueuesNothingThatNobodyHears) {
  Plain.Enqueue();
  WithValue.Enqueue(1);
  EXPECT_TRUE(Queue.IsEmpty());
}

TEST_F(OperationCallbackTest, OnlyANotificationWithoutValuesKeepsThoseWhoListened) {
  struct Listener {
    int Calls = 0;
    void OnPlain() { Calls++; }
    void OnValue(int) { Calls++; }
  } listener;
  Plain.Subscribe(Mine, &listener, &Listener::OnPlain);
  WithValue.Subscribe(Mine, &listener, &Listener::OnValue);
  Plain.Enqueue();
  WithValue.Enqueue(1);
  Plain.Unsubscribe(&listener, &Listener::OnPlain);
  WithValue.Unsubscribe(&listener, &Listener::OnValue);
  Queue.Invoke();
  EXPECT_EQ(listener.Calls, 1);
}

TEST_F(OperationCallbackTest, AnInnerOperationDrainsWhatStillWaits) {
  WithValue.Subscribe(Mine, [this](int value) {
    Heard.push_back(std::to_string(value));
    if (value != 1) return;
    WithValue.Enqueue(3);
    Queue.Invoke();
    Heard.push_back("sent");
  });
  WithValue.Enqueue(1);
  WithValue.Enqueue(2);
  Queue.Invoke();
  EXPECT_EQ(Heard, (std::vector<std::string>{"1", "2", "3", "sent"}));
}

TEST_F(OperationCallbackTest, FailingListenersAreNamedAndSilenceNobody) {
  struct Forgetful {
    void Hear(int) { throw std::runtime_error("forgot it"); }
  } forgetful;
  struct Clumsy {
    void Hear(int) { throw std::logic_error("dropped it"); }
  } clumsy;
  std::vector<std::string> lines;
  Log::OnLine().Subscribe(Mine, [&](const LogLine& line) { lines.push_back(line.Text); });
  WithValue.Subscribe(Mine, &forgetful, &Forgetful::Hear);
  WithValue.Subscribe(Mine, &clumsy, &Clumsy::Hear);
  WithValue.Subscribe(Mine, [this](int value) { Heard.push_back(std::to_string(value)); });
  WithValue.Enqueue(1);
  WithValue.Enqueue(2);
  Queue.Invoke();
  EXPECT_EQ(Heard, (std::vector<std::string>{"1", "2"}));
  ASSERT_EQ(lines.size(), 2u);  // each is logged once, however often it throws
  EXPECT_THAT(lines[0], testing::AllOf(testing::HasSubstr("Forgetful"), testing::HasSubstr("forgot it")));
  EXPECT_THAT(lines[1], testing::AllOf(testing::HasSubstr("Clumsy"), testing::HasSubstr("dropped it")));
}

TEST_F(OperationCallbackTest, OutlivesWhoeverFiredIt) {
  auto leaving = std::make_unique<OperationCallback<int>>(Queue);
  leaving->Subscribe(Mine, [this](int value) { Heard.push_back(std::to_string(value)); });
  leaving->Enqueue(7);
  leaving.reset();
  Queue.Invoke();
  EXPECT_EQ(Heard, std::vector<std::string>{"7"});
}

}  // namespace Backend::Shared::OperationCallbacks
