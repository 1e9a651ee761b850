import react from "@vitejs/plugin-react"
import { defineConfig } from "vitest/config"

export default defineConfig({
  plugins: [react()],
  build: {
    target: "es2022",
    rolldownOptions: { input: ["app/index.html", "phone/panel/index.html"] },
  },
  // A busy machine is slow, not wrong.
  test: { include: ["{app,phone,demo,bench}/**/*.test.{ts,tsx}"], testTimeout: 30_000, hookTimeout: 60_000 },
})
