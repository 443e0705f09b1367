import type { PerformerWorkMode } from "@quorvel/contract/tax-status";
import { expect, test } from "vitest";
import { selfieCheck, taxCheck } from "./checks";

type Mode = PerformerWorkMode;

test.each<[Mode, Mode | null, "pending" | "registered" | null, string]>([
  ["self_employed", "self_employed", null, "Самозанятость (НПД): ok"],
  ["self_employed", "ip_npd", null, "Самозанятость (НПД): ok"],
  ["self_employed", "ip", "pending", "Самозанятость (НПД): pending"],
  ["ip_npd", "self_employed", "registered", "ИП на НПД: off"],
  ["ip_npd", null, "pending", "ИП на НПД: pending"],
  ["ip", "ip_npd", null, "ИП: ok"],
  ["ip", null, "pending", "ИП: off"],
])(
  "somebody who works as %s and is verified as %s (%s) reads %s",
  (mode, verified, npdStatus, text) => {
    const { label, status } = taxCheck(mode, verified, npdStatus);
    expect(`${label}: ${status}`).toBe(text);
  },
);

test.each([
  [0, "off", "Стартовое подтверждение личности: 3 селфи перед первыми задачами"],
  [1, "pending", "Осталось 2 из 3 стартовых селфи"],
  [4, "ok", "Все 3 стартовых селфи пройдены"],
])("%d selfies passed: %s", (passed, status, subtitle) => {
  expect(selfieCheck(passed)).toMatchObject({ status, subtitle });
});
