/** The menu items that the bank shows or hides, by their codes. */
export enum VisibilityDBOMenuItems {
  NewDeposit = '3',
  NewCard = '5',
  Payments = '6',
  Deposits = '11',
  CurrencyControl = '12',
  CurrencyExchange = '13',
  SalaryProject = '14',
  Enquiry = '17',
  CashOperations = '19',
  CashOrder = '20',
  ElectronicCheckbook = '21',
  Actions = '25',
  RkoPackages = '26',
  Settings = '27',
  Statement = '28',
}
