import { MyOperatorMeasuresResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { measuresOf } from "../people/measures";

export const operatorMeasureRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/operator-measures",
    answer: MyOperatorMeasuresResponseSchema,
  }).handle(({ person }) => measuresOf(person)),
];
