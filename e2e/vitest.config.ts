/*
 * Runs up to four test files at once; one poll may take half a test's time.
 */
import { defineConfig } from "vitest/config"

export default defineConfig({
  test: {
    include: ["e2e/**/*.e2e.ts"],
    testTimeout: 60_000,
    hookTimeout: 120_000,
    fileParallelism: true,
    maxWorkers: 4,
    expect: { poll: { timeout: 30_000 } },
  },
})
