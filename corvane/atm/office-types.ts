/** The bank's type codes, by what the user calls these places. A group without codes isn't offered. */
export const OfficeTypes = {
  Branches: ['office', 'branch', 'head_office'],
  Atms: ['atm'],
  Terminals: ['terminal'],
  /** Several groups may be shown at once. */
  MultipleTypes: false,
};
