/** The storage key by which pages know whether the user has accounts. */
export const hasAccountsKey = 'hasAccounts';

/** Whether the user had accounts when they were last read. */
export const hasAccounts = (): boolean => localStorage.getItem(hasAccountsKey) === 'true';
