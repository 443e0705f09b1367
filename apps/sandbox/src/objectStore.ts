import { randomBytes } from "node:crypto";
import type { FastifyInstance } from "fastify";
import { Refusal } from "./http/refusal";

const UPLOAD_LIFE_MS = 15 * 60_000;
const TOKEN_HEADER = "x-upload-token";

type Slot = { contentType: string; maxBytes: number; token: string; until: number };
type Stored = { contentType: string; bytes: Buffer };

/** Where photos, voice notes and documents go: an address to PUT to, and one to read from. */
export class ObjectStore {
  /** The sandbox's own address, known once it listens. */
  origin = "";
  private slots = new Map<string, Slot>();
  private objects = new Map<string, Stored>();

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

  /** Keeps a file that the marketplace made itself. */
  store(key: string, contentType: string, bytes: Buffer) {
    this.objects.set(key, { contentType, bytes });
  }
  get(key: string): Stored | undefined {
    return this.objects.get(key);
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
    app.get<{ Params: { "*": string } }>("/objects/*", async (request, reply) => {
      const stored = this.objects.get(request.params["*"]);
      if (!stored) throw new Refusal(404, "NO_SUCH_KEY", "Файла нет");
      return reply.type(stored.contentType).send(stored.bytes);
    });
  }
}
