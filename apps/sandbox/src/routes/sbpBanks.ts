import {
  SbpBanksResponseSchema,
  SelectSbpBankRequestSchema,
  SelectSbpBankResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { chooseBank } from "../tasks/payouts";
import type { World } from "../world";

export const sbpBankRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/payouts/sbp-banks",
    answer: SbpBanksResponseSchema,
  }).handle(({ person: { bank } }) => ({
    banks: world.sbpBanks,
    selected: bank,
    selectedMissingFromList: bank !== null && !world.sbpBanks.some(({ id }) => id === bank.id),
  })),
  endpoint({
    method: "PATCH",
    path: "/payouts/sbp-bank",
    body: SelectSbpBankRequestSchema,
    answer: SelectSbpBankResponseSchema,
  }).handle(({ person, body }) => {
    const selected = world.sbpBanks.find(({ id }) => id === body.bankId);
    if (!selected) throw new Refusal(422, "SBP_BANK_UNKNOWN", "Такого банка нет в списке");
    chooseBank(world, person, selected);
    return { selected };
  }),
];
