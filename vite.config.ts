import { execSync } from "node:child_process";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vitest/config";
import { licenses } from "./scripts/licenses-plugin.ts";
import { lostCode } from "./scripts/lost-code-plugin.ts";
import { messages } from "./scripts/messages-plugin.ts";
import { startPage } from "./scripts/start-page-plugin.ts";
import { version } from "./scripts/version.ts";

function commitHash(): string {
  try {
    return execSync("git rev-parse --short=10 HEAD", { stdio: ["ignore", "pipe", "ignore"] })
      .toString()
      .trim();
  } catch {
    return "0000000000";
  }
}

export default defineConfig(({ command }) => ({
  // A native shell serves the app's files below this path; web servers offer them there, too.
  base: command === "build" ? "/src/" : "/",
  plugins: [
    react({ jsxImportSource: "@emotion/react" }),
    messages(),
    licenses(),
    lostCode(),
    startPage({ version, commitHash: commitHash() }),
  ],
  build: {
    target: "es2022",
    assetsDir: "js",
    chunkSizeWarningLimit: 1500,
  },
  // Code finds its files beside itself, so that it can be served from another address than the page.
  experimental: {
    renderBuiltUrl: (_file, { hostType }) => (hostType === "js" ? { relative: true } : undefined),
  },
  test: {
    environment: "happy-dom",
    setupFiles: ["scripts/unit-test-setup.ts"],
    include: ["src/**/*.test.{ts,tsx}", "demo/**/*.test.ts", "scripts/**/*.test.ts"],
    restoreMocks: true,
    // A busy machine delays timers; what fails for another reason fails again.
    testTimeout: 20_000,
    retry: process.env.CI ? 2 : 0,
    unstubGlobals: true,
  },
}));
