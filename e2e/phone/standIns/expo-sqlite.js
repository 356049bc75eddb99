let database

/** A real SQLite, in memory. It keeps what an earlier script of the app has stored. */
export async function openDatabaseAsync() {
  database ??= new globalThis.outside.sqlite.Database()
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
