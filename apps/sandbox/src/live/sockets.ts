import type { FastifyInstance } from "fastify";
import { API_PREFIX } from "../http/traffic";
import { ENDED } from "../tasks/rules";
import type { World } from "../world";
import { REFUSED } from "./channels";

type ByToken = { token?: string };

/** The application's two live channels. A refused socket opens first, and closes with a code. */
export function serveSockets(
  app: FastifyInstance,
  { sessions, tasks, userSockets, taskSockets }: World,
) {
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
  app.get<{ Params: { taskId: string }; Querystring: ByToken }>(
    `${API_PREFIX}/ws/chat/:taskId`,
    { websocket: true },
    (socket, request) => {
      const { taskId } = request.params;
      const person = sessions.personOf(request.query.token);
      const task = tasks.get(taskId);
      if (!person || !task || (task.customer !== person && task.performer !== person)) {
        return socket.close(REFUSED, "UNAUTHORIZED");
      }
      if (ENDED.includes(task.record.status)) return socket.close(REFUSED, "TASK_TERMINATED");
      taskSockets.join(taskId, person.me.id, socket);
    },
  );
}
