interface OptionsClass {
  setOptions(options?: never): void;
}

/** Options classes by the name under which a bank's option set has their values. */
export type OptionsTable = Record<string, OptionsClass>;

/** What a bank says; what is missing keeps its default. */
export type OptionSet<Table extends OptionsTable> = { [Name in keyof Table]?: Parameters<Table[Name]['setOptions']>[0] };

export function applyOptions<Table extends OptionsTable>(table: Table, options: OptionSet<Table>): void {
  for (const name of Object.keys(table)) table[name].setOptions(options[name] as never);
}
