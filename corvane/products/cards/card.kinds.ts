/*
 * Builds the list cardKinds, which gives for each claim about a card its title, the way to create
 * its model, the terms for signing and the page with its details. describe fills in the usual
 * terms, change adapts them for claims that share DocumentCorporateCardChangeModel, and the two
 * claims for new cards take their terms from newCard. The views and the check for obstacles are
 * imported when they are called for, not together with this list. The entries differ mainly in
 * their subject, which says what a claim is about.
 */
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentDetailsKind, DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, aboutUntilDone, free, lasting, lookUp, pageRows, repeatable, SigningTerms } from 'corvane/document/kinds/signing-terms';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { nameCardAccount } from './claims/card-claim-types';
import { CorporateCardChangeClaimTypes } from './claims/corporate-card-change-claim-types';
import { DocumentCardB2cModel } from './claims/document-card-b2c.model';
import { DocumentCardLimitChangeModel } from './claims/document-card-limit-change.model';
import { DocumentCardPinModel } from './claims/document-card-pin.model';
import { DocumentCorporateCardChangeModel } from './claims/document-corporate-card-change.model';
import { DocumentCorporateCardDntModel } from './claims/document-corporate-card-dnt.model';
import { DocumentCorporateCardCreateModel } from './issue/document-corporate-card-create.model';
import { DocumentCardParamModel } from './reveal/document-card-param.model';

/**
 * The import starts at the first call; later calls get the same module, so the kinds can share one
 * set of views without loading it twice.
 */
const views = () => import('./claims/card-claim-views');

/** The action of a claim, as the pages name it. A block and an unblocking are different actions: one doesn't prevent the other. */
const getAction = ({ DocType, ProductAction }: DocumentCorporateCardChangeModel) =>
  ProductAction ?? CorporateCardChangeClaimTypes.find(({ doctype }) => doctype === DocType)?.productAction;

/**
 * The claim and its card are passed separately because getCard first has to settle whether the id
 * is in CardId or in AccId.
 */
const isCardOver = (claim: CardClaim) =>
  lookUp(
    () => import('./claims/find-card-obstacle'),
    ({ findCardObstacle }) => findCardObstacle(claim, getCard(claim)),
  );

/** A second claim for the same holder and the same kind of card is treated as a mistake. */
const newCard: SigningTerms = {
  cost: free,
  obstacle: lasting,
  subject: about(
    ({ OwnerFullname }: DocumentCorporateCardCreateModel) => OwnerFullname,
    (claim) => `${claim.getViewCardDescription()} ${claim.Data.paymentSystem}`,
  ),
  rows: ({ Data }: DocumentCorporateCardCreateModel) => ['page', ['Карточный счёт', Data.accId && { accNumberById: Data.accId }]],
};

/**
 * These entries leave hasPrintForm unset, while those of unprinted get false when cardKinds is put
 * together. Moving a kind from one list to the other therefore changes its hasPrintForm.
 */
const printed: DocumentKind[] = [
  change(DocumentTypes.card_expense_limit, 'Заявка на изменение расходного лимита', () =>
    views().then(({ CardExpenseLimitComponent }) => CardExpenseLimitComponent),
  ),
  change(
    DocumentTypes.card_funds_distrib_request,
    'Заявка на распределение средств по картам',
    () => views().then(({ CardDistributionRequestComponent }) => CardDistributionRequestComponent),
    about(({ CorpAccId }: DocumentCorporateCardChangeModel) => nameCardAccount(CorpAccId), getAction),
    () => ['page', ['Что изменится', 'У каждой карты будет свой баланс вместо общего. Вернуть общий баланс в приложении нельзя']],
  ),
  describe(
    DocumentTypes.card_param_request,
    'Заявка на просмотр реквизитов карты',
    DocumentCardParamModel,
    () => views().then(({ CardParamRequestComponent }) => CardParamRequestComponent),
    repeatable,
  ),
  {
    ...describe(DocumentTypes.open_acc_card_request, 'Заявка на счёт для карт', DocumentCorporateCardCreateModel, () =>
      views().then(({ OpenAccCardRequestComponent }) => OpenAccCardRequestComponent),
    ),
    signing: {
      ...newCard,
      // The account is only opened by this claim, so there is no number to show as in newCard.
      // This signing replaces the whole object from describe, isCardOver included.
      rows: () => ['page', ['Что изменится', 'Для использования бизнес-карты будет открыт карточный счет']],
    },
  },
];

/** Claims that the bank can't print. */
const unprinted: DocumentKind[] = [
  change(DocumentTypes.card_block_request, 'Заявка на блокировку карты', () =>
    views().then(({ CardBlockRequestComponent }) => CardBlockRequestComponent),
  ),
  change(
    DocumentTypes.card_close_request,
    'Заявка на закрытие карты',
    () => views().then(({ CardBlockRequestComponent }) => CardBlockRequestComponent),
    aboutUntilDone<DocumentCorporateCardChangeModel>(getCard, getAction),
  ),
  change(DocumentTypes.card_phone_request, 'Заявка на изменение телефона карты', () =>
    views().then(({ CardPhoneRequestComponent }) => CardPhoneRequestComponent),
  ),
  change(
    DocumentTypes.reopen_card_request,
    'Заявка на перевыпуск карты',
    () => views().then(({ CardReopenRequestComponent }) => CardReopenRequestComponent),
    aboutUntilDone<DocumentCorporateCardChangeModel>(getCard, getAction),
  ),
  describe(
    DocumentTypes.card_limit_change_request,
    'Заявка на изменение лимитов карты',
    DocumentCardLimitChangeModel,
    () => views().then(({ CardLimitChangeRequestComponent }) => CardLimitChangeRequestComponent),
    aboutCard(({ LimitType }: DocumentCardLimitChangeModel) => LimitType),
  ),
  describe(DocumentTypes.card_phone_trusted, 'Заявка на доверенный номер карты', DocumentCorporateCardDntModel, () =>
    views().then(({ CardDntRequestComponent }) => CardDntRequestComponent),
  ),
  describe(DocumentTypes.card_pin_request, 'Заявка на смену ПИН-кода', DocumentCardPinModel, () =>
    views().then(({ CardPinRequestComponent }) => CardPinRequestComponent),
  ),
  describe(DocumentTypes.doc_card_b2c, 'Заявка на подключение B2C', DocumentCardB2cModel, () =>
    views().then(({ CardB2cRequestComponent }) => CardB2cRequestComponent),
  ),
  {
    type: DocumentTypes.open_card_request,
    title: 'Заявка на выпуск карты',
    isClaim: true,
    // Without describe nothing here assigns DocType, so it is the one that the model gives itself.
    // The claim for a card account uses the same class but gets its DocType from describe.
    create: () => new DocumentCorporateCardCreateModel(),
    signing: newCard,
    details: {
      view: () => views().then(({ OpenCardRequestComponent }) => OpenCardRequestComponent),
      stages: () =>
        import('./issue/open-card-request-check-status.component').then(
          ({ OpenCardRequestCheckStatusComponent }) => OpenCardRequestCheckStatusComponent,
        ),
    },
  },
];

/** All claims about cards. */
export const cardKinds: DocumentKind[] = [...printed, ...unprinted.map((kind) => ({ ...kind, hasPrintForm: false }))];

type View = DocumentDetailsKind['view'];

type Subject = SigningTerms['subject'];
/** Some claims name the card in the field `AccId`. */
type CardClaim = DocumentBaseModel & { AccId?: DocumentId; CardId?: DocumentId };

/** The details page and the signing page of the claim both look up the card. */
function describe(
  type: DocumentTypes,
  title: string,
  model: new () => DocumentBaseModel,
  view?: View,
  subject: Subject = aboutCard(),
  rows: SigningTerms['rows'] = pageRows,
): DocumentKind {
  // DocType is assigned after the constructor has run, so the given type wins over a value set
  // there. That lets one model class serve more than one type of claim.
  const create = () => Object.assign(new model(), { DocType: type });
  // A kind without a view gets no details key at all, rather than one that holds undefined.
  return {
    type,
    title,
    isClaim: true,
    create,
    signing: { cost: free, obstacle: isCardOver, subject, rows },
    ...(view && { details: { view } }),
  };
}

function change(
  type: DocumentTypes,
  title: string,
  view?: View,
  subject: Subject = aboutCard(getAction),
  rows?: SigningTerms['rows'],
): DocumentKind {
  // The create from describe is overridden, so DocumentBaseModel just fills the parameter and is
  // never instantiated for these kinds. When rows is undefined, the default pageRows of describe
  // applies.
  return { ...describe(type, title, DocumentBaseModel, view, subject, rows), create: () => new DocumentCorporateCardChangeModel(type) };
}

/**
 * The act tells claims for the same card apart: two limit changes with different LimitType values
 * have different subjects. Without it the card alone is the subject.
 */
function aboutCard<T extends CardClaim>(act?: (claim: T) => unknown): Subject {
  return about<T>(getCard, act);
}

/**
 * CardId wins when both are there: { AccId: 7, CardId: 12 } gives 12, while { AccId: 7 } gives 7.
 * Only null and undefined fall through to AccId, not 0 or an empty string.
 */
function getCard({ AccId, CardId }: CardClaim): DocumentId | undefined {
  return CardId ?? AccId;
}
