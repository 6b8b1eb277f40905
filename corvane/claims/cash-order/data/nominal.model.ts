/**
 * Carries lines of banknotes between the transfer shape and the form's model, copying numbers and
 * texts as they come, without conversion.
 */
export interface NominalDto {
  count?: number | string;
  denomination?: number | string;
  total?: number | string;
  amount?: number | string;
  value?: string;
  denominationId?: number | string;
}

/** A number of banknotes or coins of one kind. */
export class NominalModel {
  Count?: number | string;
  /** The value of one of them. */
  Denomination?: number | string;
  Total?: number | string;
  Value?: string;
  denominationId?: number | string;

  constructor(data?: NominalDto | null) {
    if (data) this.fromDto(data);
  }

  fromDto(data: NominalDto): void {
    this.Count = data.count;
    this.Denomination = data.denomination;
    // A total of 0 also gives way to amount: total 0 with amount 500 becomes 500.
    this.Total = data.total || data.amount;
    this.Value = data.value;
    this.denominationId = data.denominationId;
  }

  /**
   * Total goes out under both names, so differing incoming values leave as one.
   */
  toDto(): NominalDto {
    return {
      count: this.Count,
      denomination: this.Denomination,
      total: this.Total,
      value: this.Value,
      denominationId: this.denominationId,
      amount: this.Total,
    };
  }
}
