import { randomBytes } from "node:crypto";
import type { FastifyInstance } from "fastify";
import { Refusal } from "./http/refusal";

const UPLOAD_LIFE_MS = 15 * 60_000;
const TOKEN_HEADER = "x-upload-token";

/**
 * The application opens documents only at https addresses, and the sandbox has none. So the host is
 * made up, and the browser application and tests open the sandbox's own "/documents/…" instead.
 */
const PAPERS = "https://documents.quorvel.example";

type Slot = { contentType: string; maxBytes: number; token: string; until: number };
type Stored = { contentType: string; bytes: Buffer };

const TYPES: Record<string, string> = {
  pdf: "application/pdf",
  zip: "application/zip",
  xlsx: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
};
const typeOf = (key: string) => TYPES[key.split(".").at(-1) ?? ""] ?? "application/octet-stream";

/** Stores photos, voice notes and documents. Gives addresses to upload to and to read from. */
export class ObjectStore {
  /** The sandbox's own address, known once it listens. */
  origin = "";
  private slots = new Map<string, Slot>();
  private objects = new Map<string, Stored>();
  private papers = new Map<string, () => Promise<Buffer>>();

  url(key: string): string {
    return `${this.origin}/objects/${key}`;
  }

  presign(key: string, contentType: string, maxBytes = 20 * 1024 * 1024) {
    const slot = {
      contentType,
      maxBytes,
      token: randomBytes(12).toString("hex"),
      until: Date.now() + UPLOAD_LIFE_MS,
    };
    this.slots.set(key, slot);
    return {
      uploadUrl: this.url(key),
      uploadHeaders: { [TOKEN_HEADER]: slot.token },
      s3Key: key,
      expiresAt: new Date(slot.until).toISOString(),
    };
  }

  /** Stores a file that the marketplace itself has made. */
  store(key: string, contentType: string, bytes: Buffer) {
    this.objects.set(key, { contentType, bytes });
  }
  get(key: string): Stored | undefined {
    return this.objects.get(key);
  }

  /** The address of a document. With `draw`, it is made only when somebody opens it. */
  paper(key: string, draw?: () => Promise<Buffer>): string {
    if (draw && !this.papers.has(key)) this.papers.set(key, draw);
    return `${PAPERS}/${key}`;
  }
  private async find(key: string): Promise<Stored> {
    const draw = this.papers.get(key);
    if (!this.objects.has(key) && draw) this.store(key, typeOf(key), await draw());
    const stored = this.objects.get(key);
    if (!stored) throw new Refusal(404, "NO_SUCH_KEY", "Файла нет");
    return stored;
  }

  private put(key: string, contentType: string, token: unknown, bytes: Buffer) {
    const slot = this.slots.get(key);
    if (!slot || slot.token !== token || slot.until < Date.now()) {
      throw new Refusal(403, "ACCESS_DENIED", "Адрес загрузки не действует");
    }
    if (slot.contentType !== contentType) {
      throw new Refusal(403, "SIGNATURE_MISMATCH", `Ожидался тип ${slot.contentType}`);
    }
    if (bytes.length > slot.maxBytes) throw new Refusal(413, "TOO_LARGE", "Файл слишком большой");
    this.objects.set(key, { contentType, bytes });
  }

  serve(app: FastifyInstance) {
    app.put<{ Params: { "*": string } }>("/objects/*", async (request, reply) => {
      const contentType = request.headers["content-type"] ?? "";
      const bytes = Buffer.isBuffer(request.body) ? request.body : Buffer.alloc(0);
      this.put(request.params["*"], contentType, request.headers[TOKEN_HEADER], bytes);
      return reply.code(200).send();
    });
    for (const folder of ["objects", "documents"]) {
      app.get<{ Params: { "*": string } }>(`/${folder}/*`, async (request, reply) => {
        const { contentType, bytes } = await this.find(request.params["*"]);
        return reply.type(contentType).send(bytes);
      });
    }
  }
}
