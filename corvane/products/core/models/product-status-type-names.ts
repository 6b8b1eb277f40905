/** What lists call a product's status; the other statuses have no caption. */
export enum ProductStatusTypeNames {
  BLOCK = 'Заблокирована',
  CLOSE = 'Закрыта',
  NEW = 'Активна',
  SOFTBLOCK = 'Временно заблокирована',
  INACTIVE = 'Неактивна',
}
