import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { changeTitles, IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { describeChange } from 'corvane/sbp-b2b/change/describe-change';
import type { SbpClaimAccountDto, SbpClaimDto, SbpTradePointDto } from './sbp-claim.dto';

export const connectionTitle = 'Заявление на подключение переводов через СБП (В2В)';

/** What a company asks of the bank about faster payments: to connect them, to change something in them, or to end them. */
export class SbpConnectRequestOrderModel extends DocumentBaseModel {
  /** The accounts are to be paid to as well; "true" as the server writes it. */
  IncomingPayments?: boolean | string;
  ChangeType?: IChangeType;
  accounts: SbpClaimAccountDto[] = [];
  tspList: SbpTradePointDto[] = [];
  /** What the claim changes. */
  DetailsForChangeClaim: HistoryItemDetailRowViewModel[] = [];

  constructor(dto?: SbpClaimDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.service_sbp_b2b_request);
    this.offActions = ['cancel', 'delete', 'view', 'create', 'copy'];
    this.Title = this.getOrderTitle();
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: SbpClaimDto): void {
    this.ChangeType = findEnumValue(IChangeType, dto.changeTypeCode);
    // Before the actions are read: a change has no printed form.
    if (this.ChangeType) this.offActions = [...this.offActions, 'print'];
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
