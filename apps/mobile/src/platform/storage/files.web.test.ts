import { expect, it } from "vitest";
import { files } from "./files";

const photos = `${files.documentDir}/tasks/photos`;
const text = async (path: string) => new TextDecoder().decode(await files.read(path));

it("refuses missing files and directories as a phone does", async () => {
  await expect(files.copy("data:,one", `${photos}/1.txt`)).rejects.toThrow("No such directory");
  await files.makeDir(photos);
  await files.copy("data:,one", `${photos}/1.txt`);
  await files.copy(`file://${photos}/1.txt`, `${photos}/2.txt`);
  await files.move(`${photos}/2.txt`, `file://${photos}/3.txt`);

  expect(await text(`file://${photos}/3.txt`)).toBe("one");
  await expect(files.read(`${photos}/2.txt`)).rejects.toThrow("No such file");
  expect((await files.list(photos)).map(({ path }) => path)).toEqual([
    `${photos}/1.txt`,
    `${photos}/3.txt`,
  ]);
});

it("deletes a directory with its content, and nothing beside it", async () => {
  await files.makeDir(`${photos}/old`);
  await files.makeDir(`${photos}-kept`);
  await files.copy("data:,kept", `${photos}-kept/1.txt`);
  await files.delete(photos);
  await files.delete(photos);
  expect(await files.exists(`${photos}/old`)).toBe(false);
  expect(await text(`${photos}-kept/1.txt`)).toBe("kept");
});

it("still serves a deleted file at an address that was given before", async () => {
  await files.makeDir(photos);
  await files.copy("data:,one", `${photos}/1.txt`);
  const address = await files.displayUri(`${photos}/1.txt`);
  await files.delete(`${photos}/1.txt`);
  expect(await (await fetch(address)).text()).toBe("one");
  await expect(files.displayUri(`${photos}/1.txt`)).rejects.toThrow("No such file");
});
