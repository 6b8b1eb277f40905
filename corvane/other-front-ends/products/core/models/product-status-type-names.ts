/** The captions of product statuses in lists. Other statuses have no caption. */
export enum ProductStatusTypeNames {
  BLOCK = 'Заблокирована',
  CLOSE = 'Закрыта',
  NEW = 'Активна',
  SOFTBLOCK = 'Временно заблокирована',
  INACTIVE = 'Неактивна',
}
