/** What the user reads about a register, by what has become of it. */
export const registerNotices = {
  saved: 'Реестр сохранён',
  signed: 'Реестр подписан',
  sent: 'Реестр отправлен в банк',
  not_sent: 'Реестр подписан, но не отправлен',
};
