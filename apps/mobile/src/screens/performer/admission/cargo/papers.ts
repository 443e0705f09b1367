import type {
  PerformerDocumentItem,
  PerformerDocumentRejectionCode,
  PerformerDocumentStatus,
} from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import { ymdToDmy } from "#/ui/form/typed";
import type { IconName } from "#/ui/kit/Icon";
import type { State } from "#/ui/kit/StateMark";

/* The names of a carrier's papers, and the texts about each. */

type Presentation = {
  title: string;
  /** Stands above the paper's photos. */
  heading: string;
  icon: IconName;
  instruction: string;
  /** Shown while the paper is missing. */
  emptySummary: string;
};

export const documentPresentation: Record<PerformerDocumentKind, Presentation> = {
  driver_license: {
    title: "Водительские права",
    heading: "Две стороны",
    icon: "id-card",
    instruction: "Все данные на обеих сторонах должны читаться, без бликов и обрезанных краёв.",
    emptySummary: "Обе стороны, категории и срок действия",
  },
  vehicle_registration: {
    title: "СТС",
    heading: "Две стороны",
    icon: "id-card",
    instruction: "Снимите СТС с обеих сторон. Госномер укажите так, как он записан в документе.",
    emptySummary: "Лицевая и оборотная стороны",
  },
  vehicle_photo: {
    title: "Фото машины",
    heading: "Три ракурса",
    icon: "camera",
    instruction: "Спереди и сзади должен читаться номер. Сбоку — видны кабина и кузов целиком.",
    emptySummary: "Спереди, сбоку и сзади",
  },
  osago: {
    title: "ОСАГО",
    heading: "Полис",
    icon: "clipboard-list",
    instruction: "Загрузите PDF до 10 МБ или сфотографируйте бумажный полис целиком.",
    emptySummary: "PDF или фото полиса",
  },
  kmu_operator_cert: {
    title: "Документ КМУ",
    heading: "Удостоверение",
    icon: "id-card",
    instruction: "Снимите удостоверение оператора КМУ так, чтобы все данные читались.",
    emptySummary: "Фото и срок действия",
  },
};

type Badge = { state: State; text: string };

const badges: Record<PerformerDocumentStatus, Badge> = {
  uploaded: { state: "done", text: "Загружен" },
  pending: { state: "wait", text: "На проверке" },
  approved: { state: "done", text: "Проверен" },
  rejected: { state: "stop", text: "Нужна замена" },
  expired: { state: "stop", text: "Истёк" },
  superseded: { state: "none", text: "Заменён" },
};

export function documentBadge(document: PerformerDocumentItem | undefined): Badge {
  if (!document) return { state: "none", text: "Не загружен" };
  const { status, daysUntilExpiry } = document;
  return badges[daysUntilExpiry !== null && daysUntilExpiry < 0 ? "expired" : status];
}

const rejections: Record<PerformerDocumentRejectionCode, string> = {
  blurry: "Плохо видно документ",
  expired_doc: "Срок документа истёк",
  wrong_document: "Загружен другой документ",
  owner_mismatch: "Владелец не совпадает",
  plate_unreadable: "Не читается госномер",
  suspected_forgery: "Не удалось подтвердить подлинность",
  other: "Замените документ",
};

/** Why the reviewers refused the document; undefined if they didn't. */
export function rejectionOf(document: PerformerDocumentItem | undefined): string | undefined {
  if (document?.status !== "rejected") return undefined;
  return document.rejectionReasonText ?? rejections[document.rejectionReasonCode ?? "other"];
}

const SOON_DAYS = 30;

const endsWithin = ({ daysUntilExpiry }: PerformerDocumentItem, days: number): boolean =>
  daysUntilExpiry !== null && daysUntilExpiry <= days;

export const isEnding = (document: PerformerDocumentItem): boolean =>
  endsWithin(document, SOON_DAYS);

/** Insurers renew a policy up to 60 days before its last day. */
export const mayBeRenewed = (document: PerformerDocumentItem): boolean => endsWithin(document, 60);

/** `angles`: how many photos of the vehicle there are, once it is known. */
export function documentSummary(
  kind: PerformerDocumentKind,
  document: PerformerDocumentItem | undefined,
  angles?: number,
): string {
  if (!document) return documentPresentation[kind].emptySummary;
  const { validUntil, licenseCategories = [], vehiclePlate } = document;
  const validity = validUntil && `Действует до ${ymdToDmy(validUntil)}`;
  switch (kind) {
    case "driver_license": {
      const categories =
        licenseCategories.length > 0 && `Категории: ${licenseCategories.join(", ")}`;
      return [categories, validity].filter(Boolean).join(" · ") || "Фото прав сохранены";
    }
    case "vehicle_registration":
      return vehiclePlate ? `Госномер: ${vehiclePlate}` : "Фото СТС сохранены";
    case "vehicle_photo":
      if (angles === undefined) return "Фото машины сохранены";
      return angles === 3 ? "Три ракурса сохранены" : `Сохранено ракурсов: ${angles} из 3`;
    case "osago":
      return validity || "Полис сохранён";
    case "kmu_operator_cert":
      return validity || "Удостоверение сохранено";
  }
}
