import { execSync } from "node:child_process";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vitest/config";
import { messages } from "./scripts/messages-plugin";

function commitHash(): string {
  try {
    return execSync("git rev-parse --short=10 HEAD", { stdio: ["ignore", "pipe", "ignore"] })
      .toString()
      .trim();
  } catch {
    return "0000000000";
  }
}

export default defineConfig({
  base: "/",
  plugins: [react({ jsxImportSource: "@emotion/react" }), messages()],
  define: { __COMMIT_HASH__: JSON.stringify(commitHash()) },
  build: {
    target: "es2022",
    assetsDir: "js",
    sourcemap: false,
    chunkSizeWarningLimit: 1500,
  },
  test: {
    environment: "happy-dom",
    include: ["src/**/*.test.{ts,tsx}", "demo/**/*.test.ts", "scripts/**/*.test.ts"],
    restoreMocks: true,
    unstubGlobals: true,
  },
});
