import { assertArray } from 'corvane/core/utils/array.utils';
import { round } from 'corvane/core/utils/number.utils';
import { CardIndexDocumentDto, CardIndexDocumentModel } from './card-index-document.model';

export interface AccountCardIndexDto {
  id?: string;
  accountId?: string;
  accountNumber?: string;
  clientId?: string;
  debitTurnover?: string;
  cardIndexDocument?: CardIndexDocumentDto | CardIndexDocumentDto[];
}

/** The card file of an account: documents that haven't been paid yet. */
export class AccountCardIndexModel {
  Id?: string;
  AccountId?: string;
  AccountNumber?: string;
  ClientId?: string;
  DebitTurnover?: string;
  /** The total of the documents that await acceptance. */
  RestAmountCatalog1: number;
  /** The total of the documents that await money. */
  RestAmountCatalog2: number;
  CardIndexDocument: CardIndexDocumentModel[];
  Counter: number;

  constructor(dto: AccountCardIndexDto = {}) {
    this.Id = dto.id;
    this.AccountId = dto.accountId;
    this.AccountNumber = dto.accountNumber;
    this.ClientId = dto.clientId;
    this.DebitTurnover = dto.debitTurnover;
    // The pages find a document by its id; one without gets its position.
    this.CardIndexDocument = assertArray(dto.cardIndexDocument).map(
      (document, index) => new CardIndexDocumentModel({ ...document, id: document.id ?? index + 1 }),
    );
    this.Counter = this.CardIndexDocument.length;
    this.RestAmountCatalog1 = this._sum('1');
    this.RestAmountCatalog2 = this._sum('2');
  }

  private _sum(cardIndexType: string): number {
    const documents = this.CardIndexDocument.filter(({ CardIndexType }) => CardIndexType === cardIndexType);
    return round(
      documents.reduce((sum, { Amount }) => sum + Amount, 0),
      2,
    );
  }
}
