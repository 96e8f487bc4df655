/*
 * Checks that secrets stay in the native side's data and out of the page's script, which lists the
 * enabled modules.
 */
import { expect, test } from "vitest";
import { configurationScript, containerConfiguration } from "./configuration";

test("the page learns which modules there are, but no secret", () => {
  const secret = "not for the page";
  const configuration = containerConfiguration({
    branchSlug: "zavik",
    appName: "Zavik",
    version: "1.0.000",
    packageWord: "zavik",
    containerDomain: "container.example",
    uuid: "1",
    configHash: "2",
    certificatePassword: secret,
    push: {
      applicationId: secret,
      clientKey: secret,
      server: "https://push.example/zavik/",
      senderId: "3",
      messagingApiKey: secret,
      messagingApplicationId: "4",
    },
  });
  // Five pieces mean four places: certificate password, application id, client key and messaging
  // key.
  expect(JSON.stringify(configuration).split(secret)).toHaveLength(5);
  const script = configurationScript(configuration);
  expect(script).not.toContain(secret);
  expect(script).toContain('"parse":"qx_parse"');
  // The module is disabled, so the mapping leaves it out.
  expect(script).not.toContain('"contact":"contact"');
});
