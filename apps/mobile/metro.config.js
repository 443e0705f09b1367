const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { checkPhoneSettings } = require("./buildSettings");

const config = getDefaultConfig(__dirname);
const root = path.join(__dirname, "../..");

/** Another page to bundle in place of the application (see scripts/bundle.mjs). */
const otherEntry = process.env.QUORVEL_ENTRY && path.join(root, process.env.QUORVEL_ENTRY);
if (otherEntry) config.watchFolders.push(path.dirname(otherEntry));

const resolveNext = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform !== "web") checkPhoneSettings(process.env);
  if (otherEntry && /(^|\/)src\/app\/entry(\.ts)?$/.test(name)) {
    return { type: "sourceFile", filePath: otherEntry };
  }
  return (resolveNext ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
