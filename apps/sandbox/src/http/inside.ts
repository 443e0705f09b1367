/*
 * Runs endpoints on behalf of a given person without going through HTTP. The path is written
 * without the API prefix; body checks and refusals in `run` still apply, but the route's memory of
 * repeated requests isn't involved.
 */
import type { Person } from "../people/person";
import type { Endpoint, Method } from "./endpoint";
import { pathMatches } from "./traffic";

export type Act = (method: Method, path: string, body?: unknown) => Promise<unknown>;

/** Lets a simulated person use the marketplace, with the same rules as for everybody. */
export function actAs(endpoints: Endpoint[], person: Person): Act {
  return (method, path, body) => {
    const found = endpoints.find((each) => each.method === method && pathMatches(each.path, path));
    if (!found) throw new Error(`There is no ${method} ${path}`);
    const given = path.split("/");
    // Segments pair up by position: "/tasks/:id/start" with "/tasks/7/start" gives { id: "7" }.
    const params = found.path
      .split("/")
      .flatMap((part, at) => (part.startsWith(":") ? [[part.slice(1), given[at] ?? ""]] : []));
    return found.run({ params: Object.fromEntries(params), query: {}, body, visitor: person });
  };
}
