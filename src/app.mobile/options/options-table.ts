interface OptionsClass {
  setOptions(options?: never): void;
}

/** Options classes by the name of their section in a bank's option set. */
export type OptionsTable = Record<string, OptionsClass>;

/** The values that a bank sets; missing ones keep their defaults. */
export type OptionSet<Table extends OptionsTable> = { [Name in keyof Table]?: Parameters<Table[Name]['setOptions']>[0] };

export function applyOptions<Table extends OptionsTable>(table: Table, options: OptionSet<Table>): void {
  for (const name of Object.keys(table)) table[name].setOptions(options[name] as never);
}
