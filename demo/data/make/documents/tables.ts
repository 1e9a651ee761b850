/*
 * Turns plain rows into two workbooks, offered by file name as functions that give a Buffer. Each
 * sheet goes through the same steps: a dark heading that stays in view, the rows, then a shaded
 * total. Totals are worked out here and written as plain numbers, not as formulas.
 */
import writeTables from "write-excel-file/node"

type Row = (string | number | null)[]

const money = { format: "#,##0.00" }
const dark = { fontWeight: "bold", textColor: "#FFFFFF", backgroundColor: "#2F6DA8" } as const
const sums = { fontWeight: "bold", backgroundColor: "#E3F1FE" } as const

/**
 * Widths, head, rows and total must all follow the same column order, as nothing here checks that
 * their lengths agree.
 */
function sheet(name: string, widths: number[], head: string[], rows: Row[], total: Row) {
  // Only numbers get the money format, so 1640 shows as 1,640.00 while text is left alone. A null
  // becomes an empty cell without any style, so it has no shading in the total row either.
  const cells = (row: Row, style: object) =>
    row.map((value) => (value === null ? null : { value, ...style, ...(typeof value === "number" && money) }))
  return {
    sheet: name,
    columns: widths.map((width) => ({ width })),
    data: [cells(head, dark), ...rows.map((row) => cells(row, {})), cells(total, sums)],
    stickyRowsCount: 1,
  }
}

/**
 * An empty cell counts as 0, but text would turn the whole sum into NaN, so the column must hold
 * numbers. Column 2 of the invoices gives 4800 + 1250 + 2960 + 780 + 1640 = 11430.
 */
const sum = (rows: Row[], column: number) => rows.reduce((all, row) => all + Number(row[column]), 0)

const costs: Row[] = [
  ["House and garden 房屋", 640, 655.4, "New gutter in March"],
  ["Food 食品", 520, 548.15, null],
  ["School and clubs 学校", 140, 132, "Ben's violin lessons"],
  ["Insurance 保险", 96.5, 96.5, null],
  ["Car and bicycles 交通", 180, 211.8, "Winter tyres"],
  ["Holidays 旅行", 250, 250, "Put aside"],
]
const savings: Row[] = [
  ["January 一月", 300, 300],
  ["February 二月", 300, 280],
  ["March 三月", 300, 150],
  ["April 四月", 300, 420],
]
const invoices: Row[] = [
  ["2026-041", "Lantern Street library", 4800, "paid"],
  ["2026-042", "Mr Quillfeather, loft", 1250, "paid"],
  ["2026-043", "Tea house by the canal 运河茶馆", 2960, "sent"],
  ["2026-044", "Fernham school, stage", 780, "sent"],
  ["2026-045", "Lantern Street library, stairs", 1640, "draft"],
]

export const tables = {
  "household-budget.xlsx": () =>
    writeTables([
      sheet("Month", [30, 12, 12, 26], ["What", "Planned", "Spent", "Note"], costs, [
        "Total",
        sum(costs, 1),
        sum(costs, 2),
        null,
      ]),
      sheet("Savings", [20, 12, 12], ["Month", "Planned", "Saved"], savings, [
        "Total",
        sum(savings, 1),
        sum(savings, 2),
      ]),
    ]).toBuffer(),
  "invoices.xlsx": () =>
    writeTables([
      sheet("Invoices", [12, 34, 12, 10], ["Number", "Client", "Amount", "State"], invoices, [
        "Total",
        null,
        sum(invoices, 2),
        null,
      ]),
    ]).toBuffer(),
}
