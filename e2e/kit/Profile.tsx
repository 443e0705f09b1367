/*
 * Draws the parts of a profile from fixed data: heads of persons, figures with shares by category,
 * a breakdown of a payment, and meters. The numbers agree with each other: 4% of 2 400 ₽ is 96 ₽,
 * which leaves 2 304 ₽. One meter gets 140 to show a value above a hundred per cent.
 */
import { Card } from "#/ui/kit/Card";
import { Figures } from "#/ui/kit/Figures";
import { Meter } from "#/ui/kit/Meter";
import { PersonHead } from "#/ui/kit/PersonHead";
import { Shares } from "#/ui/kit/Shares";
import { StateTag } from "#/ui/kit/StateTag";
import { Sum } from "#/ui/kit/Sum";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { Samples } from "./Sample";

/**
 * `as const` keeps "payoutText" a literal type; without it the colour would widen to any string.
 */
const figures = [
  { value: "42", label: "Завершено задач" },
  { value: "84 300 ₽", label: "Выплачено", color: "payoutText" },
  { value: "1", label: "Отменено" },
] as const;

/**
 * The counts add up to the 42 finished tasks above: 19 + 12 + 8 + 3. Change them together with
 * that figure.
 */
const shares = [
  { code: "LOAD", name: "Грузчики", count: 19 },
  { code: "REPAIR", name: "Ремонт", count: 12 },
  { code: "COURIER", name: "Курьер", count: 8 },
  { code: "LABOR", name: "Разнорабочие", count: 3 },
];

/** The pieces of profiles: the person, their tasks and their money. */
export const Profile = () => (
  <Samples>
    <PersonHead
      photo={null}
      name="Анна Смирнова"
      phone={
        <Text variant="secondary" color="textSecondary">
          +7 (915) 700-12-34
        </Text>
      }
      badges={<StateTag state="done" text="Заказчик" />}
      onPhoto={() => {}}
    />
    <PersonHead photo={null} name="Константин Константинопольский" onPhoto={() => {}} busy />
    <Card style={{ gap: space.block }}>
      <Figures figures={figures} />
      <Shares shares={shares} />
    </Card>
    <Card style={{ gap: space.row }}>
      <Sum label="Стоимость задачи" value="2 400 ₽" />
      <Sum label="Сервисный сбор (4%)" value="−96 ₽" hint="Списан при выплате." />
      <Sum label="Вам на карту" value="2 304 ₽" total />
    </Card>
    <Meter pct={82} color="payout" height={14} label="Доход самозанятого" />
    <Meter pct={140} height={8} label="Часы у заказчика" />
    <Meter pct={40} color="success" label="Доход" />
  </Samples>
);
