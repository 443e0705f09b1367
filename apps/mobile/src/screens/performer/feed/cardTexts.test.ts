import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import { expect, test } from "vitest";
import { formatKm, hourlyText, placeText, scheduleText } from "./cardTexts";

const item: TasksFeedItem = {
  id: "3f0e8a52-6f7a-4b43-9d0c-6f1f5a1d2c3b",
  category: "COURIER",
  subcategoryId: null,
  title: "Забрать документы",
  performerNetKop: 57_600,
  priceGrossKop: 112_500,
  distanceM: 999,
  city: null,
  locationApprox: { lat: 56.8587, lng: 35.9176 },
  scheduledAt: new Date(2026, 2, 5, 14, 30).toISOString(),
  isUrgent: false,
  requiresCompletionPhoto: false,
  hasMeetingPoint: false,
};

test.each([
  [999, undefined, "~999 м"],
  [1000, "home", "~1.0 км от дома"],
  [1240, "device", "~1.2 км от вас"],
] as const)("%d m from %s read %s", (distanceM, origin, text) => {
  expect(placeText({ ...item, distanceM }, origin)).toBe(text);
  expect(placeText({ ...item, distanceM, city: "Тверь" }, origin)).toBe(`${text} · Тверь`);
});

test("a delivery tells its window", () => {
  expect(scheduleText(item)).toBe("05.03 · 14:30");
  const deliveryWindowEnd = new Date(2026, 2, 5, 16).toISOString();
  expect(scheduleText({ ...item, deliveryWindowEnd })).toBe("Доставка: 05.03 · 14:30–16:00");
});

test("only an hourly task tells its hours", () => {
  expect(hourlyText(item)).toBeUndefined();
  expect(hourlyText({ ...item, hourlyRateKop: 45_000, estimatedHours: 2.5 })).toBe(
    "≈2,5 ч · 1\u00A0125 ₽",
  );
});

test.each([
  [700, "0.7"],
  [5000, "5"],
  [12_400, "12"],
])("%d m are %s km", (metres, text) => {
  expect(formatKm(metres)).toBe(text);
});
