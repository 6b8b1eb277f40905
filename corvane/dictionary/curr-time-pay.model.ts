export interface CurrTimePayDto {
  sendTime?: string;
}

/** The time until which the branches send payments in a currency. */
export class CurrTimePayModel {
  SendTime?: string;

  constructor(dto?: CurrTimePayDto | null) {
    this.SendTime = dto?.sendTime;
  }

  static prepareData(list?: CurrTimePayDto[] | null): CurrTimePayModel[] {
    return (list ?? []).map((dto) => new CurrTimePayModel(dto));
  }
}
