import { MyOperatorMeasuresResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";

export const operatorMeasureRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/operator-measures",
    answer: MyOperatorMeasuresResponseSchema,
  }).handle(({ person }) => ({
    items: person.me.isBlocked
      ? [
          {
            id: person.me.id,
            type: "block",
            reasonText: "Жалобы заказчиков на поведение",
            status: "active",
            appliedAt: "2026-12-01T12:00:00+03:00",
            appealDeadlineAt: "2027-12-01T12:00:00+03:00",
            appealTicketId: null,
            liftedAt: null,
          },
        ]
      : [],
    history: [],
  })),
];
