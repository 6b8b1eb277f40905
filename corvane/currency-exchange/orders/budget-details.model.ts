/**
 * Holds the budget fields of an order and converts them from and to the DTO. The two key lists
 * shape the DTO type and also decide how `fromDto` stores an empty value: '' for texts, null for
 * codes.
 */
const texts = ['receiver', 'receiverKpp', 'oktmo', 'tax2', 'tax3', 'taxDocNum', 'taxDocDate', 'uip'] as const;
const codes = ['stat', 'kbk', 'ground', 'tax1'] as const;

export type BudgetDetailsDto = Partial<Record<(typeof texts)[number], string>> & Partial<Record<(typeof codes)[number], string | null>>;

/** The budget fields of an order. */
export class BudgetDetailsModel {
  Receiver = '';
  ReceiverKpp = '';
  Stat: string | null = null;
  Kbk: string | null = null;
  Oktmo = '';
  Ground: string | null = null;
  Tax1: string | null = null;
  Tax2 = '';
  Tax3 = '';
  TaxDocNum = '';
  TaxDocDate = '';
  Uip = '';

  fromDto(data?: BudgetDetailsDto | null): void {
    // Every listed field is overwritten, so missing data clears earlier values. 'taxDocNum' is
    // stored as `TaxDocNum`; the property must have exactly that name.
    for (const key of texts) Object.assign(this, { [toField(key)]: data?.[key] || '' });
    for (const key of codes) Object.assign(this, { [toField(key)]: data?.[key] || null });
  }

  toDto(): BudgetDetailsDto {
    // Written out by hand: a key added to the lists must be added here too.
    return {
      receiver: this.Receiver,
      receiverKpp: this.ReceiverKpp,
      stat: this.Stat,
      kbk: this.Kbk,
      oktmo: this.Oktmo,
      ground: this.Ground,
      tax1: this.Tax1,
      tax2: this.Tax2,
      tax3: this.Tax3,
      taxDocNum: this.TaxDocNum,
      taxDocDate: this.TaxDocDate,
      uip: this.Uip,
    };
  }
}

function toField(key: string): string {
  return key.charAt(0).toUpperCase() + key.slice(1);
}
