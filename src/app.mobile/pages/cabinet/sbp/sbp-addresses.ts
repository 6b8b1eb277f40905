/** The addresses of the pages of faster payments. */
export const sbpAddresses = {
  accounts: '/cabinet/sbp/accounts',
  documents: '/cabinet/sbp/documents',
  applications: '/cabinet/sbp/applications',
  connect: '/cabinet/sbp/connect',
  change: '/cabinet/sbp/change',
  qrCode: '/cabinet/sbp/qr-code',
  paymentInfo: '/cabinet/sbp/payment-info',
};
