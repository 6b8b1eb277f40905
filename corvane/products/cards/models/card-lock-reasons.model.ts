/** A reason for which the bank blocks a card. */
export class CardLockReasonsModel {
  Code = '';
  Caption = '';

  constructor(dto: CardLockReasonDto) {
    this.Code = String(dto.code);
    this.Caption = dto.caption;
  }

  static prepareData(list: CardLockReasonDto[]): CardLockReasonsModel[] {
    return list.map((dto) => new CardLockReasonsModel(dto));
  }
}

export interface CardLockReasonDto {
  code: string | number;
  caption: string;
}
