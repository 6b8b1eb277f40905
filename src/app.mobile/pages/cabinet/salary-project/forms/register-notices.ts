/** The notices about a register, by outcome. */
export const registerNotices = {
  saved: 'Реестр сохранён',
  signed: 'Реестр подписан',
  sent: 'Реестр отправлен в банк',
  not_sent: 'Реестр подписан, но не отправлен',
};
