/*
 * Shows rows in the forms they take in lists: with a state mark, an icon, a counter, a sum, and as
 * loading, dangerous or disabled actions. After them come money rows and the steps of a check. All
 * the data is fixed and nothing here keeps state, so what is seen depends on the properties alone.
 */
import { MoneyRow } from "#/ui/kit/MoneyRow";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { type State, StateMark } from "#/ui/kit/StateMark";
import { StateTag } from "#/ui/kit/StateTag";
import { Steps } from "#/ui/kit/Steps";
import { Tag } from "#/ui/kit/Tag";
import { Samples } from "./Sample";

/**
 * One shared handler that does nothing. It is passed to make a row pressable; the address row goes
 * without it and so shows a row that is only read.
 */
const nothing = () => {};
/**
 * Pairs of a state and its text, drawn in this order as one document in five conditions. The state
 * is also the key of its row, so it must not occur twice. The type is written out because
 * TypeScript would otherwise infer plain arrays of strings, and the first element could no longer
 * be passed to `StateMark`.
 */
const states: [State, string][] = [
  ["done", "Подтверждён"],
  ["wait", "На проверке"],
  ["todo", "Нужно ваше действие"],
  ["stop", "Отклонён"],
  ["none", "Не отправлен"],
];

/** Rows that lead to other screens, and marks that tell states. */
export const RowsPage = () => (
  <Samples>
    <Section
      title="Сведения о проверке"
      hint="Нужны, чтобы принимать задачи."
      note="Отправим в течение часа после подтверждения."
      end={<StateTag state="wait" text="В работе у модератора" />}
    >
      <Rows>
        {states.map(([state, value]) => (
          <Row
            key={state}
            lead={<StateMark state={state} />}
            title="Паспорт"
            value={value}
            onPress={nothing}
          />
        ))}
      </Rows>
    </Section>
    <Rows>
      <Row icon="map-pin" label="Адрес" title="Тверь, ул. Советская, 14, кв. 8" />
      <Row
        icon="receipt-text"
        title="Перевезти диван на дачу и собрать там же"
        value="−4 800 ₽"
        hint="Возврат · 19.12.2026"
        onPress={nothing}
      />
      <Row icon="life-buoy" title="Помощь и поддержка" count={2} onPress={nothing} />
      <Row icon="log-out" title="Выйти" isAction loading onPress={nothing} />
      <Row icon="trash-2" title="Удалить аккаунт" isDanger disabled onPress={nothing} />
    </Rows>
    <Rows>
      <Row
        lead={<StateMark state="done" />}
        title="Паспорт"
        isNew
        value="Подтверждено"
        way="Статус проверки личности"
        onPress={nothing}
      />
    </Rows>
    <Rows bare>
      <MoneyRow
        title="Расставить мебель после ремонта в трёх комнатах"
        state={<Tag text="Задержка" tone="danger" icon="alert-triangle" />}
        text="Разбираемся — обычно ≤24 ч"
        textColor="danger"
        label="Вам на карту"
        sum="11 904 ₽"
        sumColor="payoutText"
      />
      <MoneyRow
        title="Перевезти архив"
        state={<Tag text="Возвращено" tone="neutral" />}
        text="Возвращено 16 дек., 11:36"
        label="Вы заплатили"
        sum="0 ₽"
        isVoid
      />
    </Rows>
    <Steps
      steps={[
        { state: "done", title: "Подано: 23 дек. 2026 г." },
        { state: "wait", title: "Обычно проверка занимает до 24 часов.", text: "Мы напишем вам." },
        { state: "none", title: "Истекает через 365 дн." },
      ]}
    />
  </Samples>
);
