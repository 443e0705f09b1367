/*
 * Serves a folder of built files on every GET address that has no route of its own. fileFor turns
 * the address into a file, falling back to index.html. An HTML page for which sessionScript
 * returns something is sent uncompressed with that script inside. Anything else is compressed as
 * the browser accepts, and kept in memory for later requests.
 */
import { readFile, stat } from "node:fs/promises";
import { extname, join, normalize, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { FastifyInstance } from "fastify";
import { sessionScript } from "./people/doors";
import type { World } from "./world";

const TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".ico": "image/x-icon",
  ".ttf": "font/ttf",
  ".woff2": "font/woff2",
  ".wasm": "application/wasm",
};
const COMPRESSED = /\.(html|js|css|json|map|svg|ttf|wasm)$/;
/** The bundler puts a hash of the content into these file names, so such a file never changes. */
const HASHED = /[.-][0-9a-f]{20,}\./;

const brotli = (bytes: Buffer) =>
  promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } });

type Encoding = "br" | "gzip" | "identity";
const encoders: Record<Encoding, (bytes: Buffer) => Promise<Buffer>> = {
  br: brotli,
  gzip: (bytes) => promisify(gzip)(bytes),
  identity: (bytes) => Promise.resolve(bytes),
};

const NOT_BUILT = `<!doctype html><html lang="ru"><meta charset="utf-8"><title>Кворвел</title>
<p>Сервер работает. Приложение для браузера не собрано: запустите <code>npm start</code>.</p></html>`;

/** Serves the built browser application. An address without a file opens its first page. */
export function servePreview(app: FastifyInstance, world: World, folder: string | undefined) {
  // Holds promises and not finished bytes, so requests that arrive together share one reading and
  // one compression.
  const packed = new Map<string, Promise<Buffer>>();

  const fileFor = async (url: string): Promise<{ path: string; version: number } | null> => {
    if (folder === undefined) return null;
    const wanted = normalize(join(folder, decodeURIComponent(url.split("?")[0] ?? "/")));
    // normalize has resolved any ".." by now, so this refuses a path that leads out of the folder.
    // The separator matters: without it, a neighbour such as "dist-old" would pass for "dist". The
    // folder itself must come normalized and without a trailing separator, or nothing would match.
    if (wanted !== folder && !wanted.startsWith(folder + sep)) return null;
    for (const path of [wanted, join(folder, "index.html")]) {
      const found = await stat(path).catch(() => null);
      if (found?.isFile()) return { path, version: found.mtimeMs };
      // A missing script is an error: the first page would be no answer to it.
      if (HASHED.test(path)) return null;
    }
    return null;
  };

  app.get("/*", { config: { preview: true } }, async (request, reply) => {
    const file = await fileFor(request.url);
    if (!file) {
      // With no folder configured, the answer is 200 and a page that says how to build the
      // application. With one, it is an empty 404.
      const missing = folder !== undefined;
      return reply
        .code(missing ? 404 : 200)
        .type(TYPES[".html"] ?? "")
        .send(missing ? "" : NOT_BUILT);
    }
    const { path, version } = file;
    const session = path.endsWith(".html") && sessionScript(world, request.headers.host);
    if (session) {
      const page = await readFile(path, "utf8");
      // The page now depends on the session, so it must not be stored or be readable from other
      // origins. The replacement is a function because "$" sequences in a plain string would be
      // interpreted by replace.
      return reply
        .removeHeader("access-control-allow-origin")
        .header("cache-control", "no-store")
        .header("content-security-policy", "frame-ancestors 'self'")
        .type(TYPES[".html"] ?? "")
        .send(page.replace("<head>", () => `<head>${session}`));
    }
    const accepted = String(request.headers["accept-encoding"] ?? "");
    // Images and woff2 fonts are already compressed, so they go out as they are. For the rest
    // Brotli is preferred to gzip.
    const encoding: Encoding = !COMPRESSED.test(path)
      ? "identity"
      : accepted.includes("br")
        ? "br"
        : accepted.includes("gzip")
          ? "gzip"
          : "identity";
    // The modification time is part of the key, so a rebuilt file is read again without a restart.
    const key = `${encoding} ${version} ${path}`;
    const bytes = packed.get(key) ?? readFile(path).then(encoders[encoding]);
    packed.set(key, bytes);

    if (encoding !== "identity") reply.header("content-encoding", encoding);
    return reply
      .header("vary", "accept-encoding")
      .header(
        "cache-control",
        HASHED.test(path) ? "public, max-age=31536000, immutable" : "no-cache",
      )
      .type(TYPES[extname(path)] ?? "application/octet-stream")
      .send(await bytes);
  });
}
