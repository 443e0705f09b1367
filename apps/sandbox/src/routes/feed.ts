import { TasksFeedQuerySchema, TasksFeedResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { feedOf } from "../tasks/feed";
import type { World } from "../world";

export const feedRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/feed",
    query: TasksFeedQuerySchema,
    answer: TasksFeedResponseSchema,
  }).handle(({ person, query }) => feedOf(world, person, query)),
];
