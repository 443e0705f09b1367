import { CustomerPaymentsQuerySchema, CustomerPaymentsResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { paymentsOf, summaryOf } from "../papers/payments";
import { isWithin } from "../papers/period";
import type { World } from "../world";

const PAGE = 20;

export const customerPaymentRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/payments",
    query: CustomerPaymentsQuerySchema,
    answer: CustomerPaymentsResponseSchema,
  }).handle(({ person, query: { taskId, cursor, period, status } }) => {
    const payments = paymentsOf(world, person);
    const listed = payments.filter(
      (payment) =>
        (taskId ?? payment.taskId) === payment.taskId &&
        (status === "all" || payment.status === status) &&
        isWithin(period, payment.heldAt),
    );
    return {
      summary: summaryOf(payments),
      ...page(listed, { cursor, limit: PAGE }, (payment) => payment.taskId),
    };
  }),
];
