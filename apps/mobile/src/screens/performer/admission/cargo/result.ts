import type { CargoAdmission } from "@quorvel/contract/performer-documents";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import type { State } from "#/ui/kit/StateMark";

/* How far the admission to a class of vehicle is, in words. */

export const vehicleClasses: Record<CargoSubcategory, string> = {
  CARGO_GAZELLE: "Газель",
  CARGO_KMU: "Манипулятор",
  CARGO_TRUCK: "Грузовик",
};

type Status = NonNullable<CargoAdmission["status"]>;

const badges: Record<Status, { state: State; text: string }> = {
  approved: { state: "done", text: "Допущен" },
  expiring: { state: "todo", text: "Истекает" },
  pending: { state: "wait", text: "На проверке" },
  suspended: { state: "stop", text: "Приостановлен" },
  not_applied: { state: "none", text: "Черновик" },
};

export const admissionBadge = ({ status = "not_applied" }: CargoAdmission) => badges[status];

type Result = { state: State; title: string; body: string };

/** The state of an entrepreneur's application. */
export function admissionResult(entry: CargoAdmission, vehicleClass: string): Result {
  const { ready, status = "not_applied", pendingKinds, rejectionReason } = entry;
  if (ready) {
    const isEnding = status === "expiring";
    const ending = isEnding
      ? " Срок одного из документов скоро истекает — обновите его вовремя."
      : "";
    return {
      state: "done",
      title: "Заявка проверена",
      body: `Заявка успешно прошла проверку. Вы допущены к задачам в категории «${vehicleClass}».${ending}`,
    };
  }
  if (status === "pending") {
    return {
      state: "wait",
      title: "Заявка на проверке",
      body: "Мы проверяем вашу заявку. Результат появится здесь и придёт в уведомлении.",
    };
  }
  if (status === "not_applied") {
    return {
      state: "none",
      title: "Подайте заявку",
      body: "Загрузите документы и фото машины, затем заполните карточку перевозчика и отправьте заявку на проверку.",
    };
  }
  if (pendingKinds.length > 0 && !rejectionReason) {
    return {
      state: "wait",
      title: "Документы на проверке",
      body: "Для допуска нужно дождаться проверки документов. Их статусы указаны ниже.",
    };
  }
  return {
    state: "stop",
    title: "Допуск приостановлен",
    body: rejectionReason
      ? "Заявка не прошла проверку. Исправьте замечания ниже и отправьте её повторно."
      : "Проверьте статусы документов и данные перевозчика ниже. Для допуска нужен действующий комплект документов и подтверждённый статус ИП.",
  };
}
