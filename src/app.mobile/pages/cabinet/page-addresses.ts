/** The addresses that the cabinet's menus use. An entry is shown once its page has a route: see `ExistingPagesService`. */
export const pageAddresses = {
  // Payments
  paymentToPerson: '/cabinet/operations/payment-order-rub/fl',
  paymentToCompany: '/cabinet/operations/payment-order-rub/ul',
  newPayment: '/cabinet/operations/payment-order-rub',
  budgetPayment: '/cabinet/operations/payment-order-budget/nalog',
  customsPayment: '/cabinet/operations/payment-order-budget/tamozh',
  singleTaxPayment: '/cabinet/operations/payment-order-budget/nalog/enp',
  cardTransfer: '/cabinet/operations/b2c',
  businessCardTransfer: '/cabinet/operations/b2b',
  qrPayment: '/cabinet/operations/qr-scanner',
  ownTransfer: '/cabinet/operations/my-accounts',
  paymentRequest: '/cabinet/operations/payment-request',
  currencyPayment: '/cabinet/operations/payment-order-curr',
  fasterPayments: '/cabinet/sbp/accounts',
  fasterPayment: '/cabinet/sbp/payment',
  templates: '/cabinet/template/list',
  newTemplate: '/cabinet/template/create',
  regularPayments: '/cabinet/regular-payments',
  regularPayment: '/cabinet/regular-payments/create',

  // Documents and letters
  history: '/cabinet/documents',
  letters: '/cabinet/mail/list',
  statement: '/cabinet/statement',
  enquiry: '/cabinet/enquiry/create',
  invoices: '/cabinet/invoices',

  // Products
  newAccount: '/cabinet/account/open',
  newCard: '/cabinet/cards',
  newDeposit: '/cabinet/deposit/open',
  newCredit: '/cabinet/credit/programs',
  approvedCredit: '/cabinet/credit/approved',
  tariffs: '/cabinet/tariffs',

  // Counterparties
  newContragent: '/cabinet/contragents/create',
  checkContragent: '/cabinet/contragents/check',
  newBeneficiary: '/cabinet/contragents/add-beneficiary',

  // Sections
  salaryProject: '/cabinet/salary-project',
  cash: '/cabinet/cash-order',
  newCheckbook: '/cabinet/cash-order/connect',
  cashByCheckbook: '/cabinet/cash-order/electronic-checkbook',
  cashByPaper: '/cabinet/cash-order/paper-checkbook',
  cashChange: '/cabinet/cash-order/exchange',
  cashPayIn: '/cabinet/cash-order/contribution',
  currencyControl: '/cabinet/currency-control',
  aggregatorLetter: '/cabinet/currency-control/aggregator',
  currencyExchange: '/cabinet/currency-exchange',
  businessProtection: '/cabinet/other/business-protection',
  invitePartner: '/cabinet/other/invite-partner',
  contactBank: '/cabinet/other/contact-the-bank',
  offices: '/cabinet/atms',
  user: '/cabinet/user',
  settings: '/cabinet/settings',
  notifications: '/cabinet/notifications',
  informing: '/cabinet/notifications/informing',
  consulting: '/cabinet/consulting',
  fastActions: '/cabinet/main/fast-actions',
};
