const { AndroidConfig, withAndroidStyles } = require("expo/config-plugins");

/**
 * Makes Android start with a plain background, as iOS does, instead of the project template's
 * placeholder picture.
 * @type {import("expo/config-plugins").ConfigPlugin}
 */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    mod.modResults = AndroidConfig.Styles.removeStylesItem({
      xml: mod.modResults,
      parent: { name: "Theme.App.SplashScreen", parent: "AppTheme" },
      name: "android:windowBackground",
    });
    return mod;
  });
