/** The bank's type codes by kind of place. A kind without codes isn't offered. */
export const OfficeTypes = {
  Branches: ['office', 'branch', 'head_office'],
  Atms: ['atm'],
  Terminals: ['terminal'],
  /** Several groups may be shown at once. */
  MultipleTypes: false,
};
