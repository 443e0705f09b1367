import type { FastifyInstance } from "fastify";
import { API_PREFIX } from "../http/traffic";
import type { World } from "../world";
import { REFUSED } from "./channels";

type ByToken = { token?: string };

/** The two live channels of the application. A refusal comes as a close code, after the upgrade. */
export function serveSockets(app: FastifyInstance, { sessions, userSockets }: World) {
  app.get<{ Params: { userId: string }; Querystring: ByToken }>(
    `${API_PREFIX}/ws/user/:userId`,
    { websocket: true },
    (socket, request) => {
      const { userId } = request.params;
      if (sessions.personOf(request.query.token)?.me.id !== userId) {
        return socket.close(REFUSED, "UNAUTHORIZED");
      }
      userSockets.join(userId, userId, socket);
    },
  );
}
