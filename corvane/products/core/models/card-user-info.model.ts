/*
 * Extends the account owner's data with the card's own details. The base constructor reads the
 * shared fields, then this one adds the four that only cards have.
 */
import { AccountUserInfoDto, AccountUserInfoModel } from './account-user-info.model';

export interface CardUserInfoDto extends AccountUserInfoDto {
  corrAccNumber?: string;
  corrCardMode?: string;
  corrCardType?: string;
  corrCardHash?: string;
}

/** The owner of a card, found by its number. */
export class CardUserInfoModel extends AccountUserInfoModel {
  CorrAccNumber?: string;
  CorrCardMode?: string;
  CorrCardType?: string;
  CorrCardHash?: string;

  constructor(dto?: CardUserInfoDto | null) {
    super(dto);
    // The base constructor has made the same check for its own fields, but its return doesn't end
    // this constructor.
    if (!dto) return;
    this.CorrAccNumber = dto.corrAccNumber;
    this.CorrCardMode = dto.corrCardMode;
    this.CorrCardType = dto.corrCardType;
    this.CorrCardHash = dto.corrCardHash;
  }
}
