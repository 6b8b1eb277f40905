/** The Bank of Russia's symbols for what companies take cash out for … */
export const withdrawalSymbols = ['40', '41', '42', '46', '50', '53', '58'];

/** … and for what they pay it in for. */
export const contributionSymbols = ['02', '11', '12', '14', '15', '19', '28', '32'];
