/** The captions of an employee's right to sign, as the server sends them. */
export enum SignatureTypeEnum {
  Single = 'Единственная подпись',
  First = 'Первая подпись',
  Second = 'Вторая подпись',
  Third = 'Третья подпись',
  Without = 'Без права подписи',
  Vizir = 'Визирующая',
}
