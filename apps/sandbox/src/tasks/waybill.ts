import { createHash, randomUUID } from "node:crypto";
import type {
  CargoVehicleChoice,
  TaskWaybillResponse,
  WaybillDraftRequest,
  WaybillReason,
} from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { type WaybillContent, waybillSections } from "../documents/waybill";
import { notFound } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { startOf } from "./search";
import type { Task, TaskRecord } from "./task";

/** The waybill's editions so far, each with its reason and time. */
function editionsOf(record: TaskRecord): [WaybillReason, string][] {
  const { acceptedAt, startedAt, completedAt, dispute, status } = record;
  const confirmed = ["confirming", "completed", "paid_out"].includes(status) && completedAt;
  const moments: [WaybillReason, string | null | undefined | false][] = [
    ["accepted", acceptedAt ?? record.createdAt],
    ["in_transit", startedAt],
    ["completed", completedAt],
    ["confirmed", confirmed],
    ["disputed", dispute?.openedAt],
    ["resolved", dispute?.resolvedAt],
  ];
  return moments.flatMap(([reason, at]) => (at ? [[reason, at]] : []));
}

async function publish({ objects }: World, key: string, content: WaybillContent, about: string) {
  const kept = objects.get(key);
  if (kept) return kept.bytes;
  const title = "Транспортная накладная";
  const bytes = await pdfOf({ title, about, sections: waybillSections(content) }, content.date);
  objects.store(key, "application/pdf", bytes);
  return bytes;
}

function contentOf(task: Task, date: string): WaybillContent {
  const { record, route, facts, customer, performer: carrier } = task;
  const { vehicle, cargo, declaredValue } = task;
  if (!cargo) throw notFound("У этой задачи нет накладной");
  const priceKop = record.pricePerformerKop;
  const startsAt = startOf(record);
  const parties = { customer, carrier, vehicle };
  return { date, startsAt, cargo, route, facts, ...parties, priceKop, declaredValue };
}

export async function waybillOf(
  world: World,
  task: Task,
  reader: Person,
): Promise<TaskWaybillResponse> {
  const editions = editionsOf(task.record);
  const [reason, generatedAt] = editions.at(-1) ?? ["accepted" as const, task.record.createdAt];
  const namesPhone = task.isPhoneShared && reader === task.performer;
  const copy = namesPhone ? "carrier" : "customer";
  // The carrier's records on the way are added to an edition, so they need a new address.
  const marks = task.facts.length + task.route.filter(({ arrivedAt }) => arrivedAt).length;
  const key = `waybills/${task.record.id}/${editions.length}-${marks}-${copy}.pdf`;
  const about = `№ П-${task.record.id.slice(0, 8)}, редакция ${editions.length}`;
  const content = { ...contentOf(task, generatedAt), namesPhone };
  const bytes = await publish(world, key, content, about);
  return {
    edition: editions.length,
    reason,
    generatedAt,
    pdfSha256: createHash("sha256").update(bytes).digest("hex"),
    downloadUrl: world.objects.url(key),
  };
}

/** The waybill as it would be if this carrier took the task with this vehicle. */
export async function previewWaybill(
  world: World,
  task: Task,
  carrier: Person,
  vehicle: CargoVehicleChoice | null,
) {
  const key = `waybills/previews/${randomUUID()}.pdf`;
  const content = { ...contentOf(task, now()), carrier, vehicle, hidesAddresses: true };
  await publish(world, key, content, "Предпросмотр: накладная появится после принятия задачи");
  return { downloadUrl: world.objects.url(key) };
}

/** The waybill as it would be for a task that isn't created yet. */
export async function draftWaybill(world: World, customer: Person, draft: WaybillDraftRequest) {
  const { cargo, route, pricePerformer, declaredCargoValue } = draft;
  if (!cargo) throw notFound("Заполните сведения о грузе");
  const key = `waybills/previews/${randomUUID()}.pdf`;
  const content: WaybillContent = {
    date: now(),
    startsAt: startOf(draft),
    cargo,
    route,
    facts: [],
    customer,
    carrier: null,
    vehicle: null,
    priceKop: pricePerformer * 100,
    declaredValue: declaredCargoValue ?? null,
  };
  await publish(world, key, content, "Черновик: задача ещё не опубликована");
  return { downloadUrl: world.objects.url(key) };
}
