/** The bank's description of a card status. */
export class CardStatusModel {
  Id?: number | string;
  Caption = '';
  /** The status codes that this description applies to. */
  Code: string[] = [];
  Description = '';
  CardType?: string;
  OrderNum?: number;
  Active = false;

  constructor(dto?: CardStatusDto) {
    if (!dto) return;
    this.Id = dto.id;
    this.Caption = dto.caption;
    this.Code = dto.code.split(',');
    this.Description = dto.description;
    this.CardType = dto.cardType;
    this.OrderNum = dto.orderNum;
  }

  static prepareData(list: CardStatusDto[]): CardStatusModel[] {
    return list.map((dto) => new CardStatusModel(dto));
  }
}

export interface CardStatusDto {
  id: number | string;
  caption: string;
  code: string;
  description: string;
  cardType?: string;
  orderNum?: number;
}
