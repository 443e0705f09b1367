import {
  CARGO_CONDITION_OPTIONS,
  type CargoFactView,
  type CargoPointDetails,
  type CargoVehicleChoice,
  isLoading,
  isUnloading,
  type RoutePointOperation,
  type StoredCargoTaskDetails,
} from "@quorvel/contract";
import { rubles } from "../money";
import type { Person } from "../people/person";
import type { Section } from "./pdf";

/** A route point of a task, or of a task that isn't created yet. */
type WaybillPoint = {
  operation: RoutePointOperation;
  address: string;
  title?: string | null | undefined;
  windowFrom?: string | null | undefined;
  windowTo?: string | null | undefined;
  contactName?: string | null | undefined;
  contactPhone?: string | null | undefined;
  cargo?: CargoPointDetails | null | undefined;
  arrivedAt?: string | null;
};

export type WaybillContent = {
  date: string;
  /** When the carriage starts. */
  startsAt: string;
  cargo: StoredCargoTaskDetails;
  route: readonly WaybillPoint[];
  /** What the carrier recorded on the way. */
  facts: readonly CargoFactView[];
  customer: Person;
  carrier: Person | null;
  vehicle: CargoVehicleChoice | null;
  priceKop: number;
  /** In rubles. */
  declaredValue: number | null;
  /** Whether to print the customer's phone number, for an emergency. */
  namesPhone?: boolean;
  /** Before acceptance the carrier sees no exact address. */
  hidesAddresses?: boolean;
};

const OPERATIONS: Record<RoutePointOperation, string> = {
  pickup: "Погрузка",
  dropoff: "Выгрузка",
  both: "Выгрузка и погрузка",
};
const HANDS = {
  carrier: "перевозчик",
  shipper: "отправитель",
  recipient: "получатель",
  third_party: "третье лицо",
} as const;

const fullName = ({ me }: Person) => `${me.lastName} ${me.firstName}`.trim();
const joined = (parts: (string | null | undefined | false)[]) => parts.filter(Boolean).join(", ");
const day = (iso: string) =>
  new Date(iso).toLocaleDateString("ru-RU", { timeZone: "Europe/Moscow" });
const time = (iso: string) =>
  new Date(iso).toLocaleString("ru-RU", {
    timeZone: "Europe/Moscow",
    timeStyle: "short",
    dateStyle: "short",
  });

const factRow = ({ kind, places, condition, remarks }: CargoFactView): Section["rows"][number] => [
  kind === "received" ? "Груз принят" : "Груз выдан",
  joined([
    `мест: ${places}`,
    CARGO_CONDITION_OPTIONS.find(({ value }) => value === condition)?.label,
    remarks,
  ]),
];

function pointSection(
  point: WaybillPoint,
  at: number,
  { route, facts, hidesAddresses }: WaybillContent,
): Section {
  const { cargo, operation } = point;
  const rows: Section["rows"] = [
    ["Адрес", hidesAddresses ? "Откроется после принятия задачи" : point.address],
    ["Время", point.windowFrom ? `${point.windowFrom}–${point.windowTo ?? ""}` : "в течение дня"],
  ];
  if (!hidesAddresses && (point.contactName || point.contactPhone)) {
    rows.push(["Контакт", joined([point.contactName, point.contactPhone])]);
  }
  if (isLoading(operation)) {
    rows.push([
      "Принимается груз",
      joined([
        point.title,
        cargo?.places ? `мест: ${cargo.places}` : null,
        cargo?.estimatedWeightKg && `${cargo.estimatedWeightKg} кг`,
        cargo?.packaging,
      ]),
    ]);
    if (cargo?.loader) rows.push(["Грузит", cargo.loaderName || HANDS[cargo.loader]]);
  }
  if (isUnloading(operation)) {
    const batches = (cargo?.pickupSeqs ?? []).map((seq) => route[seq - 1]?.title);
    rows.push(["Выдаётся груз", joined(batches)]);
    if (cargo?.unloader) rows.push(["Разгружает", cargo.unloaderName || HANDS[cargo.unloader]]);
  }
  if (point.arrivedAt) rows.push(["Прибытие", time(point.arrivedAt)]);
  rows.push(...facts.filter(({ seq }) => seq === at + 1).map(factRow));
  return { title: `${at + 1}. ${OPERATIONS[operation]}`, rows };
}

export function waybillSections(content: WaybillContent): Section[] {
  const { cargo, customer, carrier, vehicle, priceKop, declaredValue } = content;
  return [
    {
      title: "Стороны",
      rows: [
        ["Грузоотправитель", cargo.shipperFullName],
        [
          "Грузополучатель",
          cargo.recipient
            ? joined([cargo.recipient.fullName, cargo.recipient.phone])
            : cargo.shipperFullName,
        ],
        [
          "Заказчик перевозки",
          joined([
            fullName(customer) || cargo.shipperFullName,
            content.namesPhone && customer.me.phone,
          ]),
        ],
        [
          "Перевозчик",
          carrier &&
            joined([
              `ИП ${fullName(carrier)}`,
              carrier.work.ip.ogrnip && `ОГРНИП ${carrier.work.ip.ogrnip}`,
            ]),
        ],
        [
          "Машина",
          vehicle &&
            joined([
              vehicle.make,
              vehicle.plate,
              `${vehicle.capacityTonnes} т`,
              `${vehicle.volumeM3} м³`,
            ]),
        ],
      ],
    },
    ...content.route.map((point, at) => pointSection(point, at, content)),
    {
      title: "Условия",
      rows: [
        ["День перевозки", day(content.startsAt)],
        ["Плата за перевозку", rubles(priceKop)],
        ["Объявленная стоимость груза", declaredValue ? rubles(declaredValue * 100) : null],
        ["Сопроводительные документы", cargo.accompanyingDocuments],
        ["Опасный груз", "Нет, по заявлению отправителя"],
      ],
    },
  ];
}
