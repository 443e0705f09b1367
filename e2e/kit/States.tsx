/*
 * Stacks the notices that stand in for a whole screen: an empty list, a feature that needs a
 * connection, and a task that can't be opened. The last one has a button label but no handler, and
 * the label itself tells that no button should appear.
 */
import { ScrollView } from "react-native";
import { NoticeState } from "#/ui/notices/NoticeState";
import { OfflineFeatureNotice } from "#/ui/notices/OfflineFeatureNotice";

export function States() {
  return (
    <ScrollView>
      <NoticeState
        icon="clipboard-list"
        title="Пока нет задач"
        body="Создайте первую — исполнители рядом увидят её сразу."
        ctaLabel="Создать задачу"
        onCta={() => {}}
        ctaVariant="primary"
      />
      <OfflineFeatureNotice onGoToMyTasks={() => {}} />
      <NoticeState
        icon="unlink"
        tone="danger"
        title="Задача недоступна"
        body="Её отменили или она закрыта."
        ctaLabel="Кнопки без действия нет"
      />
    </ScrollView>
  );
}
