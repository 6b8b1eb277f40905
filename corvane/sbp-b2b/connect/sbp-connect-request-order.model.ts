import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { changeTitles, IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { describeChange } from 'corvane/sbp-b2b/change/describe-change';
import type { SbpClaimAccountDto, SbpClaimDto, SbpTradePointDto } from './sbp-claim.dto';

export const connectionTitle = 'Заявление на подключение переводов через СБП (В2В)';

/** A company's claim about faster payments: to connect, change or disconnect them. */
export class SbpConnectRequestOrderModel extends DocumentBaseModel {
  /** Whether the accounts also receive payments. The server writes "true". */
  IncomingPayments?: boolean | string;
  ChangeType?: IChangeType;
  accounts: SbpClaimAccountDto[] = [];
  tspList: SbpTradePointDto[] = [];
  /** The old and the new values of a change. */
  DetailsForChangeClaim: HistoryItemDetailRowViewModel[] = [];

  constructor(dto?: SbpClaimDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.service_sbp_b2b_request);
    this.offActions = [DocumentActions.cancel, DocumentActions.delete, DocumentActions.view, DocumentActions.create, DocumentActions.copy];
    this.Title = this.getOrderTitle();
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: SbpClaimDto): void {
    this.ChangeType = findEnumValue(IChangeType, dto.changeTypeCode);
    // A change has no printed form. This has to be known before `super.fromDto` reads the actions.
    if (this.ChangeType) this.offActions = [...this.offActions, DocumentActions.print];
    super.fromDto(dto);
    this.Title = this.getOrderTitle();
    this.IncomingPayments = dto.incomingPayments;
    this.accounts = assertArray(dto.accounts);
    this.tspList = assertArray(dto.tspList);
    this.DetailsForChangeClaim = describeChange(dto, this.ChangeType);
  }

  getOrderTitle(): string {
    return this.ChangeType ? changeTitles[this.ChangeType] : connectionTitle;
  }
}
