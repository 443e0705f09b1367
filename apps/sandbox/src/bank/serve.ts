/*
 * Serves the payment pages and passes the payer's choice to `Bank`, which settles the payment and
 * calls back. Each route finds the payment by id and answers with the page for its state after the
 * action, or a 404 page.
 */
import type { FastifyInstance, FastifyReply } from "fastify";
import type { World } from "../world";
import type { Payment } from "./bank";
import { paymentPage, unknownPage } from "./page";

type ById = { Params: { id: string } };

/**
 * Drops spaces and slashes, so "12/30" becomes "1230".
 */
const digits = (text: string | null) => (text ?? "").replace(/\D/g, "");

/** The bank's website. It reports each payment's outcome to the marketplace, as a real one does. */
export function serveBank(app: FastifyInstance, { bank }: World) {
  const show = (reply: FastifyReply, payment: Payment | undefined) =>
    reply
      .code(payment ? 200 : 404)
      .type("text/html; charset=utf-8")
      .header("cache-control", "no-store")
      .send(payment ? paymentPage(payment) : unknownPage());

  app.get<ById>("/bank/pay/:id", async ({ params }, reply) => show(reply, bank.find(params.id)));
  app.post<ById>("/bank/pay/:id/confirm", async ({ params, body }, reply) => {
    const payment = bank.find(params.id);
    const form = new URLSearchParams(String(body));
    const details = { number: digits(form.get("number")), expires: digits(form.get("expires")) };
    // Browsers send a tick box only when it is ticked, so its presence is the answer.
    if (payment) bank.pay(payment, details, payment.keepsCard || form.has("remember"));
    return show(reply, payment);
  });
  app.post<ById>("/bank/pay/:id/refuse", async ({ params }, reply) => {
    const payment = bank.find(params.id);
    if (payment) bank.cancel(payment);
    return show(reply, payment);
  });
}
