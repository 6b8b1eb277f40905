/**
 * Converts the data of another bank's card into a model, field by field. The owner flag arrives as
 * text, and only the exact "true" sets it; a missing value gives false.
 */
export interface OtherBankCardDto {
  embossedName?: string;
  expireDate?: string;
  id?: string;
  mask?: string;
  name?: string;
  owner?: string;
  pan?: string;
}

/** A card of another bank. */
export class OtherBankCardModel {
  EmbossedName?: string;
  ExpireDate?: string;
  Id?: string;
  Mask?: string;
  Name?: string;
  /** The user is the card's holder. */
  Owner: boolean;
  Pan?: string;

  constructor(dto: OtherBankCardDto = {}) {
    this.EmbossedName = dto.embossedName;
    this.ExpireDate = dto.expireDate;
    this.Id = dto.id;
    this.Mask = dto.mask;
    this.Name = dto.name;
    this.Owner = dto.owner === 'true';
    this.Pan = dto.pan;
  }
}
