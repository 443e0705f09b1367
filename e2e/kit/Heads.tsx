import { ScrollView } from "react-native";
import { StateHead } from "#/ui/kit/StateHead";

/** The heads of screens, one for each state. */
export const Heads = () => (
  <ScrollView>
    <StateHead
      tone="done"
      icon="check"
      title="Выплачено 24 дек., 14:30"
      figure="2 304 ₽"
      figureLabel="Вам на карту"
    />
    <StateHead
      tone="wait"
      icon="clock"
      title="Проверяем вашу личность"
      body="Заявка отправлена. Решение придёт уведомлением."
    />
    <StateHead tone="todo" icon="pause" title="Выплаты ждут вас" body="Оформите самозанятость." />
    <StateHead tone="stop" icon="alert-triangle" title="Нужно исправить заявку" />
    <StateHead tone="none" icon="shield-check" title="Подтвердить личность — это быстро" />
    <StateHead tone="working" icon="wrench" title="Работа идёт" body="Уже 40 минут" />
    <StateHead tone="toReview" icon="eye" title="Проверьте работу" body="До 18:00" />
    <StateHead tone="completed" icon="star" title="Задача выполнена" />
    <StateHead tone="over" icon="x" title="Задача отменена" />
  </ScrollView>
);
