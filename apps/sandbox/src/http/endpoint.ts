import type { Issue, Schema } from "@quorvel/contract";
import type { Person } from "../people/person";
import { Refusal } from "./refusal";

export type Method = "GET" | "POST" | "PATCH" | "DELETE";
type Read<S extends Schema<unknown>> = S["_zod"]["output"];
type Written<S extends Schema<unknown>> = S["_zod"]["input"];
type Params<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? { [K in Name]: string } & Params<Rest>
  : Path extends `${string}:${infer Name}`
    ? { [K in Name]: string }
    : unknown;

/** A request as it came in, before anything is checked. */
type Incoming = {
  params: Record<string, string>;
  query: unknown;
  body: unknown;
  /** Null without a valid access token. */
  visitor: Person | null;
};

type Call<Path extends string, Body, Query> = {
  params: Params<Path>;
  query: Query;
  body: Body;
  visitor: Person | null;
  /** The signed-in person. In an `open` endpoint, reading this refuses the request of a visitor. */
  person: Person;
};

export type Endpoint = {
  method: Method;
  path: string;
  open?: boolean;
  body?: Schema<unknown>;
  query?: Schema<unknown>;
  answer?: Schema<unknown>;
  run(request: Incoming): Promise<unknown>;
};

/** The sandbox's own answer breaks the contract. This is a fault in the sandbox. */
export class BadAnswer extends Error {
  override name = "BadAnswer";
  readonly issues: Issue[];

  constructor(where: string, issues: Issue[]) {
    super(`The sandbox's answer to ${where} breaks the contract`);
    this.issues = issues;
  }
}

function signedIn(visitor: Person | null): Person {
  if (visitor) return visitor;
  throw new Refusal(401, "UNAUTHORIZED", "Войдите в приложение заново");
}

function accept<S extends Schema<unknown>>(schema: S, value: unknown): Read<S> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  throw new Refusal(400, "VALIDATION_ERROR", "Запрос не прошёл проверку", {
    details: { issues: result.error.issues },
  });
}

/**
 * Declares an address of the marketplace's interface. `handle` takes the code that answers it.
 * Requests and answers are checked with the contract. Without an `answer` schema, nothing is
 * checked: the application doesn't read that answer.
 */
export function endpoint<
  const Path extends string,
  Body extends Schema<unknown>,
  Query extends Schema<unknown>,
  Answer extends Schema<unknown>,
>(spec: {
  method: Method;
  path: Path;
  /** Whether people who aren't signed in may also use it. */
  open?: boolean;
  body?: Body;
  query?: Query;
  answer?: Answer;
}) {
  type Handler = (
    call: Call<Path, Read<Body>, Read<Query>>,
  ) => Written<Answer> | Promise<Written<Answer>>;

  const run = async (handler: Handler, { params, query, body, visitor }: Incoming) => {
    if (!spec.open) signedIn(visitor);
    const answer = await handler({
      params: params as Params<Path>,
      query: spec.query && accept(spec.query, query),
      body: spec.body && accept(spec.body, body),
      visitor,
      get person() {
        return signedIn(visitor);
      },
    });
    if (!spec.answer) return answer;
    const checked = spec.answer.safeParse(answer);
    if (checked.success) return checked.data;
    throw new BadAnswer(`${spec.method} ${spec.path}`, checked.error.issues);
  };

  return {
    handle: (handler: Handler): Endpoint => ({
      ...spec,
      run: (request) => run(handler, request),
    }),
  };
}
