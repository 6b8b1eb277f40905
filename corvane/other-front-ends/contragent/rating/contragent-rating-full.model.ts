/*
 * Turns the report of a check service on a company into data that a page can show: flags and codes
 * become captions, and dates become text. The model's fromDto lets the base class read the data
 * first and then calls one read function per section, each of which gets the whole report and
 * picks out its own part. Relations arrive separately, through fromRelations.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import {
  ContragentRatingDto,
  ContragentRatingFullDto,
  ContragentRelationsDto,
  OkvedDto,
  RatingFlag,
  RatingNumber,
} from 'corvane/contragent/rating/contragent-rating.dto';
import { ContragentRatingModel } from 'corvane/contragent/rating/contragent-rating.model';
import {
  parseNumberToString,
  parseRatingRecommendationTypes,
  parseRatingRelationSubTypes,
  parseRatingRelationTypes,
} from 'corvane/contragent/rating/rating-codes';

/** An amount of a report with its change, in percent. */
export class ContragentFullFinancesItem {
  constructor(
    readonly Title: string,
    readonly Amount?: RatingNumber,
    readonly Percentage?: RatingNumber,
  ) {}

  get IsEmpty(): boolean {
    // Zero counts as no data: an amount of 0 with a change of 0 is empty, while 0 with a change of
    // 5 is not.
    return !parseNumber(this.Amount) && !parseNumber(this.Percentage);
  }
}

/**
 * A missing flag gives undefined rather than false, so "not known" stays apart from "no".
 */
const isMass = (flag?: RatingFlag) => (flag ? isSet(flag) : undefined);
/** Each item has a flag by which a page can hide it. */
const visible = <T extends object>(item: T) => ({ ...item, IsVisible: true });

function readLeaderships({ Leaderships }: ContragentRatingFullDto) {
  return Leaderships?.map(({ FullName, Inn, Position, MassDirectorAndFounder: mass }) =>
    visible({ FullName, Inn, Position, MassDirectorAndFounder: isMass(mass) }),
  );
}

function readFounders({ Founders }: ContragentRatingFullDto) {
  return Founders?.map(({ FullName, Amount, Inn, MassDirectorAndFounder: mass }) =>
    visible({ FullName, Amount, Inn, MassDirectorAndFounder: isMass(mass) }),
  );
}

function readInspections({ StateInspections }: ContragentRatingFullDto) {
  // IsPlanned and StartDate are taken out of the rest, so their raw values give way to a caption
  // and a formatted date while the other fields pass through.
  const Items = StateInspections?.map(({ IsPlanned, StartDate, ...inspection }) =>
    visible({ ...inspection, IsPlanned: isSet(IsPlanned) ? 'Плановая' : 'Неплановая', StartDate: formatDateTostring(StartDate) }),
  );
  // An empty array is truthy, so an empty list gives a section with no items, and only a missing
  // list gives undefined.
  return Items && { Items };
}

function readOkved({ Okved }: ContragentRatingFullDto) {
  // Without a main code the whole section is dropped, even if other codes are present.
  if (!Okved?.Main) return undefined;
  const read = ({ Code, Name }: OkvedDto) => visible({ Code, Name });
  // Spreading undefined adds nothing, so the Others key is absent when the report has no such
  // list.
  return { Main: read(Okved.Main), ...(Okved.Other && { Others: Okved.Other.map(read) }) };
}

function readContracts({ StateContracts }: ContragentRatingFullDto) {
  if (!StateContracts) return undefined;
  // The default lets a section that has a count but no list through, with empty Items.
  const { Count, Amount, Contracts = [] } = StateContracts;
  const Items = Contracts.map(({ Stage, Date, ...contract }) =>
    visible({ ...contract, Date: formatDateTostring(Date), StatusCaption: Stage }),
  );
  return { Count: parseNumberToString(Count), Amount, Items };
}

function readExecutoryMessages({ ExecutoryMessages }: ContragentRatingFullDto) {
  if (!ExecutoryMessages) return undefined;
  const { Count, NotFinishedCount, NotFinishedSum, Messages = [] } = ExecutoryMessages;
  // Number becomes CaseNumber and Sum becomes Amount, so code that reads the items has to use the
  // new names.
  const Items = Messages.map(({ Number, Sum, IsFinished, Debtor, Info, Subject }) =>
    visible({ CaseNumber: Number, Amount: Sum, StatusCaption: isSet(IsFinished) ? 'Окончено' : 'Не окончено', Debtor, Info, Subject }),
  );
  return { Count: parseNumberToString(Count), NotFinishedCount: parseNumberToString(NotFinishedCount), NotFinishedSum, Items };
}

function readDebts({ OrganizationMessages }: ContragentRatingFullDto) {
  if (!OrganizationMessages) return undefined;
  const { Count, Messages = [] } = OrganizationMessages;
  // Info becomes Subject here, whereas readExecutoryMessages keeps both fields under their own
  // names.
  const Items = Messages.map(({ Type, Debtor, Info, Message, Number }) => visible({ Type, Debtor, Subject: Info, Message, Number }));
  return { Count: parseNumberToString(Count), Items };
}

function readRecommendations({ Rating }: ContragentRatingFullDto) {
  const Items = Rating?.Recommendations?.map(({ Name, Recommendation, Result, Type }) =>
    visible({ Name, Message: Recommendation, StatusCaption: Result, Type: parseRatingRecommendationTypes(Type) }),
  );
  return Items && { Items };
}

function readRelations({ Count, GroupInfo, Items = [] }: ContragentRelationsDto) {
  // Without GroupInfo or FinanceInfo the empty object makes all six figures undefined, so the
  // lines below can test each one directly.
  const { Revenue, Profit, Assets, Balance, Capital, Debt } = GroupInfo?.FinanceInfo ?? {};
  // A missing figure leaves undefined in its place; the filter below removes it, along with items
  // whose amount and change are both zero.
  const finances = [
    Revenue && new ContragentFullFinancesItem('Выручка', Revenue.Sum, Revenue.Dynamic),
    Profit && new ContragentFullFinancesItem('Прибыль', Profit.Sum, Profit.Dynamic),
    Assets && new ContragentFullFinancesItem('Активы', Assets.Sum, Assets.Dynamic),
    Balance && new ContragentFullFinancesItem('Остаток', Balance.Sum, Balance.Dynamic),
  ];
  return {
    Count: parseNumberToString(Count),
    InspectionsCount: parseNumberToString(GroupInfo?.InspectionsCount),
    LicenceCount: parseNumberToString(GroupInfo?.LicenceCount),
    Finances: finances.filter((item) => item !== undefined && !item.IsEmpty),
    Capital: Capital && new ContragentFullFinancesItem('Уровень капитала', undefined, Capital.Dynamic),
    Debt: Debt && new ContragentFullFinancesItem('Долговая нагрузка', undefined, Debt.Dynamic),
    Items: Items.map(({ Name, Inn, Type, SubType }) =>
      visible({ Name, Inn, Type: parseRatingRelationTypes(Type), SubType: parseRatingRelationSubTypes(SubType) }),
    ),
  };
}

/** The full report of the check service on a company. Sections without data are undefined. */
export class ContragentRatingFullModel extends ContragentRatingModel {
  TotalName?: string;
  Ogrn?: string;
  PfrNumber?: string;
  FssNumber?: string;
  Address?: string;
  IfnsCode?: string;
  /**
   * The section types follow the read functions, so a change to what one returns shows here by
   * itself.
   */
  Leaderships?: ReturnType<typeof readLeaderships>;
  Founders?: ReturnType<typeof readFounders>;
  ShareCapitalAmount?: RatingNumber;
  Inspections?: ReturnType<typeof readInspections>;
  Okved?: ReturnType<typeof readOkved>;
  Contracts?: ReturnType<typeof readContracts>;
  ExecutoryMessages?: ReturnType<typeof readExecutoryMessages>;
  Debts?: ReturnType<typeof readDebts>;
  Recommendations?: ReturnType<typeof readRecommendations>;
  /** Comes from a separate request. */
  Relations?: ReturnType<typeof readRelations>;

  /**
   * The sections are rebuilt on each call, so a second report replaces the first and gives
   * undefined where it has no data.
   */
  override fromDto(data: ContragentRatingDto): void {
    super.fromDto(data);
    const report: ContragentRatingFullDto = data;
    // Without requisites these six fields keep the values they had, unlike the sections below.
    if (report.Requisites) {
      const { Name, Ogrn, PfrNumber, FssNumber, Address, IfnsCode } = report.Requisites;
      Object.assign(this, { TotalName: Name?.Full, Ogrn, PfrNumber, FssNumber, Address, IfnsCode });
    }
    this.Leaderships = readLeaderships(report);
    this.Founders = readFounders(report);
    // The share capital is set only when there are founders; a missing amount then becomes 0.
    if (this.Founders) this.ShareCapitalAmount = report.ShareCapitalAmount || 0;
    this.Inspections = readInspections(report);
    this.Okved = readOkved(report);
    this.Contracts = readContracts(report);
    this.ExecutoryMessages = readExecutoryMessages(report);
    this.Debts = readDebts(report);
    this.Recommendations = readRecommendations(report);
  }

  fromRelations(answer?: ContragentRelationsDto | null): void {
    // An empty answer keeps the relations read earlier.
    if (answer) this.Relations = readRelations(answer);
  }
}
