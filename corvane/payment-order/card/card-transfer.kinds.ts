/*
 * Describes the two types of card transfer for the document framework; they share everything
 * except the type and the form address. For a signature, the description supplies the cost, a
 * possible obstacle and the rows to show. Cost and rows first look up the paying card, and both
 * still work when it isn't found.
 */
import { inject } from '@angular/core';
import { map } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { lookUp, repeatable } from 'corvane/document/kinds/signing-terms';
import { findCommission } from 'corvane/payment-order/commission/find-commission';
import { ProductService } from 'corvane/products/core/product.service';
import { DocumentCorporateCardB2CTransferModel } from './document-corporate-card-b2c-transfer.model';

/**
 * Blocked cards are included, since a stored transfer may name a card that was blocked later. The
 * id is compared as text because it may arrive as a number.
 */
const findCard = ({ CardId }: DocumentCorporateCardB2CTransferModel) =>
  inject(ProductService)
    .getCards({ withBlocked: true })
    .pipe(map((cards) => cards.find(({ Id }) => Id === String(CardId))));

const describe = (type: DocumentTypes, formAddress: string): DocumentKind => ({
  type,
  title: 'Перевод на карту',
  create: () => new DocumentCorporateCardB2CTransferModel(type),
  formAddress,
  details: { payee: 'card' },
  signing: {
    isJoint: true,
    cost: (transfer: DocumentCorporateCardB2CTransferModel) => {
      // A known fee, even 0, is added to the amount: 10 with a fee of 0.5 costs 10.5. Without one,
      // the amount stays 10 and findCommission supplies the fee.
      const fee = transfer.FeeAmount === undefined ? findCommission(transfer) : undefined;
      return findCard(transfer).pipe(
        map((card) => [{ account: card?.AccountId, amount: (transfer.Amount ?? 0) + (transfer.FeeAmount ?? 0), fee }]),
      );
    },
    obstacle: (transfer: DocumentCorporateCardB2CTransferModel) =>
      lookUp(
        () => import('corvane/products/cards/claims/find-card-obstacle'),
        ({ findCardObstacle }) => findCardObstacle(transfer, transfer.CardId),
      ),
    subject: repeatable,
    rows: (transfer: DocumentCorporateCardB2CTransferModel) =>
      findCard(transfer).pipe(
        map((card) => [
          ['Карта списания', card?.SmallNumber ?? transfer.CardNumber],
          ['Комиссия', transfer.FeeAmount && { amount: transfer.FeeAmount, currencyISO: transfer.CurrCodeIso }],
          ['Назначение платежа', transfer.Description],
        ]),
      ),
  },
});

export const cardTransferKinds = [
  describe(DocumentTypes.card_b2c_transfer, '/cabinet/operations/b2c'),
  // Uses the same form, but has its own address, which tells the type of the stored transfer.
  describe(DocumentTypes.card_b2b_transfer, '/cabinet/operations/b2b'),
];
