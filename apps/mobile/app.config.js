const { checkSettings } = require("./buildSettings");
const { version } = require("./package.json");

const { production } = checkSettings(process.env);

/** @type {import("expo/config").ExpoConfig} */
module.exports = {
  name: "Кворвел",
  slug: "quorvel",
  version,
  scheme: production ? "quorvel" : "quorvel-demo",
  orientation: "portrait",
  userInterfaceStyle: "automatic",
  platforms: ["android", "ios", "web"],
  experiments: { reactCompiler: true },
  web: { bundler: "metro", output: "single", lang: "ru", name: "Кворвел" },
};
