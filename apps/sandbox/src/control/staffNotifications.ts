import { randomInt, randomUUID } from "node:crypto";
import { ADMIN_CONSOLE_ORIGINS, createStaffLinkQr, type StaffFeedItem } from "@quorvel/contract";
import { notify } from "../live/notify";
import { now } from "../people/person";
import type { World } from "../world";

/** Notifications of the administration console for its staff. */
export type StaffNotificationCalls = {
  /** Makes a new link code, as text to type and as the content of a QR code. */
  makeStaffLinkCode(): { code: string; qr: string };
  /** Sends a staff member an event of the console. */
  sendStaffEvent(event: { phone: string } & Partial<StaffFeedItem>): { id: string };
};

const LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

export const staffNotificationCalls = (world: World): StaffNotificationCalls => ({
  makeStaffLinkCode() {
    const code = Array.from({ length: 12 }, () => LETTERS[randomInt(LETTERS.length)]).join("");
    world.staffLinkCodes.add(code);
    // Every application that uses a sandbox is a demo build.
    return { code: code.replace(/(.{4})(?=.)/g, "$1-"), qr: createStaffLinkQr("demo", code) };
  },
  sendStaffEvent({ phone, ...known }) {
    const person = world.people.known(phone);
    const id = randomUUID();
    person.staff.events.unshift({
      id,
      topic: "other",
      severity: "info",
      createdAt: now(),
      readAt: null,
      adminUrl: `${ADMIN_CONSOLE_ORIGINS.demo}/notifications?event=${id}`,
      ...known,
    });
    notify(world, person, {
      eventCode: "staff_alert",
      category: "account",
      title: known.title ?? "Новое служебное событие",
      body: known.description ?? "",
    });
    return { id };
  },
});
