/*
 * Decides whether a performer may take a task, and with which vehicle. The checks run from the
 * task itself, through the person's papers and access, to their timetable, and the first one that
 * fails throws the refusal the person sees. Only when all have passed is anything written to the
 * task. The search for fitting vehicles is shared between accepting a task and lending a vehicle
 * to a cargo task that has none.
 */
import {
  type AcceptTaskRequest,
  type CargoVehicleChoice,
  cargoVehicleFits,
  type ErrorCode,
  rootCargoRequirements,
  type TaskStatus,
} from "@quorvel/contract";
import { vehiclesOf } from "../carriers/admission";
import { notFound, Refusal } from "../http/refusal";
import type { Person } from "../people/person";
import { requireAccess } from "../people/proAccess";
import { currentPolicy } from "../policies";
import type { World } from "../world";
import { isOpenTo } from "./feed";
import { startOf } from "./search";
import type { Task } from "./task";

/**
 * The states in which a task takes up the performer's time and counts towards the limit.
 */
const BUSY: readonly TaskStatus[] = ["accepted", "in_progress"];
const TASKS_AT_ONCE = 3;
const HOUR_MS = 60 * 60_000;

const forbid = (code: string, message: string) => new Refusal(403, code, message);

/**
 * The order is that of Refusal's parameters, because requireOpen spreads the tuple into the
 * constructor.
 */
type Gone = [status: number, code: ErrorCode, message: string];
/** The refusals for a task that is no longer open. */
const GONE: Partial<Record<TaskStatus, Gone>> = {
  expired: [410, "TASK_EXPIRED", "Срок задачи истёк"],
  cancelled_by_customer: [410, "TASK_CANCELLED", "Заказчик отменил задачу"],
};
/**
 * The answer for every closed state that GONE doesn't list.
 */
const TAKEN: Gone = [409, "TASK_ALREADY_ACCEPTED", "Задачу уже взял другой исполнитель"];

/** Refuses a task that is no longer open, or that this performer has given up before. */
export function requireOpen(task: Task, person: Person) {
  const { record } = task;
  // The map holds the code to refuse with for each person who left, so the answer tells how they
  // lost the task.
  const left = task.leavers.get(person);
  if (left) throw new Refusal(409, left, "Эта задача больше не за вами");
  // A task that isn't paid for yet is answered as if it didn't exist. This has to come before the
  // next check, which could call it taken.
  if (record.status === "published" && record.paymentStatus !== "authorized") {
    throw notFound("Задача не найдена");
  }
  if (!isOpenTo(task, person)) throw new Refusal(...(GONE[record.status] ?? TAKEN));
}

/** The carrier's vehicles that fit a task's cargo. */
export function eligibleVehicles({ record, route, cargo }: Task, person: Person) {
  const vehicles = vehiclesOf(person);
  // With a subcategory, the vehicle's own subcategory decides alone. Without one, each vehicle is
  // measured against the cargo's needs, which are worked out from the route if the cargo doesn't
  // carry them.
  if (record.subcategoryId !== null) {
    return vehicles.filter(({ subcategoryId }) => subcategoryId === record.subcategoryId);
  }
  const needs = cargo?.requirements ?? rootCargoRequirements(route);
  return vehicles.filter((vehicle) =>
    cargoVehicleFits(needs, vehicle, vehicle.subcategoryId, cargo?.craneRequired),
  );
}

/** Chooses the first fitting vehicle if the performer of a cargo task hasn't chosen one. */
export function lendVehicle(task: Task) {
  const { cargo, performer } = task;
  // A vehicle that is already set stays. If none fits, the field becomes null.
  if (cargo && performer) task.vehicle ??= eligibleVehicles(task, performer)[0] ?? null;
}

/**
 * The order matters: a person with several gaps is told only of the first, so identity comes
 * before any question of legal status.
 */
function requirePapers(world: World, { record }: Task, { me, work, accepted, storeDemo }: Person) {
  if (storeDemo) throw forbid("STORE_DEMO", "В демо-режиме принять задачу нельзя");
  const consent = accepted.get("pdn_consent");
  if (consent && consent.version !== currentPolicy(world, "pdn_consent")?.version) {
    throw forbid("PDN_CONSENT_OUTDATED", "Опубликована новая версия согласия");
  }
  if (me.identityVerifiedAt === null) {
    throw forbid("IDENTITY_NOT_VERIFIED", "Сначала подтвердите личность");
  }
  const { ip, mode } = work;
  const isIp = mode.verifiedMode === "ip" || mode.verifiedMode === "ip_npd";
  const root = world.categories.find(({ code }) => code === record.category);
  if (root?.requiresIp && !isIp) {
    throw forbid("IP_REQUIRED", "Перевозить грузы может только предприниматель");
  }
  // Someone who isn't an entrepreneur is settled here, by the registered status alone. All the
  // checks below are for entrepreneurs.
  if (!isIp) {
    if (me.npdStatus === "registered") return;
    throw forbid("NPD_NOT_REGISTERED", "Нужен статус самозанятого");
  }
  if (ip.ipStatus !== "active") throw forbid("IP_NOT_ACTIVE", "Действующего ИП в реестре нет");
  if (!ip.nameMatched) throw forbid("IP_NAME_MISMATCH", "ИП записано на другое имя");
  if (!ip.innOwnershipVerified) throw forbid("INN_OWNERSHIP_REQUIRED", "Подтвердите, что ИНН ваш");
  if (ip.ogrnip === null) throw forbid("IP_DETAILS_REQUIRED", "Заполните данные ИП");
  // Of the two entrepreneur modes, only plain "ip" needs a VAT rate, so "ip_npd" is done here.
  if (mode.verifiedMode !== "ip") return;
  if (mode.vatRate === null) throw forbid("IP_DETAILS_REQUIRED", "Укажите ставку НДС в профиле");
  if (root?.requiresIp && mode.vatRate !== "none") {
    throw forbid("VAT_NOT_SUPPORTED", "Перевозчиков с НДС подключим позже");
  }
}

/**
 * The time a task takes up, in milliseconds. The real start wins over the planned one, so a task
 * planned for 10:00 but started at 11:00 with two estimated hours lasts until 13:00, unless it has
 * a delivery window, whose end is then used.
 */
function span({ record }: Task): [from: number, to: number] {
  const from = Date.parse(record.startedAt ?? record.routeStartsAt ?? startOf(record));
  const to = record.deliveryWindowEnd
    ? Date.parse(record.deliveryWindowEnd)
    : from + record.estimatedHours * HOUR_MS;
  return [from, to];
}

function requireTime({ tasks }: World, task: Task, person: Person) {
  const busy = [...tasks.values()].filter(
    ({ record, performer }) => performer === person && BUSY.includes(record.status),
  );
  const [from, to] = span(task);
  const collides = busy.some((other) => {
    const [otherFrom, otherTo] = span(other);
    // The ends don't count as shared: 10:00–12:00 and 12:00–14:00 can both be held, but
    // 11:00–13:00 collides with either.
    return from < otherTo && otherFrom < to;
  });
  if (collides) {
    throw new Refusal(409, "TASK_TIME_CONFLICT", "У вас уже есть задача на это время");
  }
  // Counts the tasks held before this one: with two a third is allowed, with three it is refused.
  if (busy.length >= TASKS_AT_ONCE) {
    throw forbid(
      "ACTIVE_TASKS_LIMIT_EXCEEDED",
      `Можно держать не больше ${TASKS_AT_ONCE} задач одновременно. Завершите или отмените одну из текущих.`,
    );
  }
}

function chosenVehicle(
  task: Task,
  person: Person,
  body: AcceptTaskRequest,
): CargoVehicleChoice | null {
  if (task.record.category !== "CARGO") return null;
  const eligible = eligibleVehicles(task, person);
  // Without a subcategory the performer has to name the vehicle by document and subcategory, and
  // confirm that the cargo fits. Otherwise any eligible one will do, and the first is taken.
  const chosen =
    task.record.subcategoryId === null
      ? eligible.find(
          ({ registrationDocumentId, subcategoryId }) =>
            registrationDocumentId === body.cargoRegistrationDocumentId &&
            subcategoryId === body.cargoSubcategoryId &&
            body.cargoFitConfirmed,
        )
      : eligible[0];
  if (chosen) return chosen;
  throw forbid("CARGO_VEHICLE_NOT_ELIGIBLE", "Эта машина не подходит для груза");
}

/** Gives a task to a performer, or refuses with the reason. */
export function takeTask(world: World, task: Task, person: Person, body: AcceptTaskRequest) {
  // Every check throws before the first assignment, so a refused attempt leaves the task as it
  // was. The status isn't changed here.
  requireOpen(task, person);
  requirePapers(world, task, person);
  requireAccess(world, task, person);
  requireTime(world, task, person);
  task.vehicle = chosenVehicle(task, person, body);
  task.performer = person;
}
