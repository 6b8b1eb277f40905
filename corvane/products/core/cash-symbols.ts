/** The Bank of Russia's cash symbols for withdrawals: each is a purpose of the cash. */
export const withdrawalSymbols = ['40', '41', '42', '46', '50', '53', '58'];

/** The Bank of Russia's cash symbols for deposits: each is a source of the cash. */
export const contributionSymbols = ['02', '11', '12', '14', '15', '19', '28', '32'];
