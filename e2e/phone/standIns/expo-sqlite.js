/** A real SQLite, in memory. */
export async function openDatabaseAsync() {
  const database = new globalThis.outside.sqlite.Database()
  return {
    execAsync: async sql => void database.exec(sql),
    runAsync: async (sql, values) => void database.run(sql, values),
    async getAllAsync(sql, values) {
      const statement = database.prepare(sql, values)
      const rows = []
      while (statement.step()) rows.push(statement.getAsObject())
      statement.free()
      return rows
    },
  }
}
