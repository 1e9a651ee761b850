import react from "@vitejs/plugin-react"
import { defineConfig } from "vitest/config"

export default defineConfig({
  plugins: [react()],
  build: {
    target: "es2022",
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: ["app/index.html", "phone/panel/index.html"],
      // Few large pieces: from this machine, a request costs more than its bytes.
      output: {
        codeSplitting: {
          groups: [
            { name: "phone", test: /phone.page/, tags: ["$initial"] },
            { name: "start", test: (id) => !/phone.panel/.test(id), tags: ["$initial"] },
            { name: "shared", minShareCount: 2 },
          ],
        },
      },
    },
  },
  // A busy machine is slow, not wrong.
  test: {
    include: ["{app,phone,demo,bench}/**/*.test.{ts,tsx}"],
    testTimeout: 30_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
  },
})
