import type { Issue } from "@quorvel/contract/common";
import { type WaybillDraftRequest, WaybillDraftRequestSchema } from "@quorvel/contract/waybill";
import { cargoFormIssues } from "./cargo";
import type { Gate, PointPart } from "./gates";
import type { TaskRequest } from "./request";

type Validation = { success: true; data: WaybillDraftRequest } | { success: false; gates: Gate[] };

/** Checks what a waybill needs beyond the task itself. */
export function validateWaybillDraft(body: TaskRequest): Validation {
  const read = WaybillDraftRequestSchema.safeParse(body);
  if (read.success) return { success: true, data: read.data };
  return { success: false, gates: read.error.issues.map((issue) => gateOf(issue, body)) };
}

function gateOf(issue: Issue, body: TaskRequest): Gate {
  const [field, index, pointField] = issue.path;
  const own = issue.code === "custom" ? issue.message : undefined;
  switch (field) {
    case "cargo":
      return { anchor: "route", message: cargoFormIssues(body.cargo).join("\n") };
    case "pricePerformer":
      return { anchor: "price", message: "Укажите корректную цену задачи" };
    case "declaredCargoValue":
      return {
        anchor: "route",
        message: "Проверьте объявленную стоимость груза",
        place: "value",
      };
    case "category":
    case "subcategoryId":
      return { anchor: "category", message: "Выберите категорию и подкатегорию перевозки" };
    case "route":
      if (typeof index !== "number") {
        const message = "Укажите от 2 до 10 точек, включая погрузку и разгрузку";
        return { anchor: "route", message };
      }
      return {
        anchor: "route",
        message: `Точка ${index + 1}: ${pointText(pointField, own)}`,
        place: `point-${index}-${PARTS[pointField ?? ""] ?? "work"}`,
      };
    case "routeSchedule":
      if (own) return { anchor: "route", message: own };
  }
  return { anchor: "schedule", message: "Проверьте дату и интервалы времени маршрута" };
}

function pointText(field: PropertyKey = "", own: string | undefined): string {
  if (field === "cargo") return own ?? "проверьте количество мест, массу и партии для выгрузки";
  return POINT_TEXTS[field] ?? "проверьте поля точки";
}

const PARTS: Partial<Record<PropertyKey, PointPart>> = {
  cargo: "cargo",
  title: "cargo",
  cargoDescription: "cargo",
  briefPhotos: "cargo",
  contactName: "contact",
  contactPhone: "contact",
};

const POINT_TEXTS: Partial<Record<PropertyKey, string>> = {
  address: "выберите адрес или точку на карте",
  location: "выберите точку на карте",
  instructions: "заполните «Что нужно сделать» (до 1000 символов)",
  title: "сократите наименование груза до 60 символов",
  cargoDescription: "сократите описание груза до 500 символов",
  contactName: "сократите «Кто встречает» до 120 символов",
  contactPhone: "введите телефон полностью или очистите поле",
  windowFrom: "проверьте начало интервала времени",
  windowTo: "проверьте конец интервала времени",
  briefPhotos: "проверьте фотографии груза — не более трёх на точку",
};
