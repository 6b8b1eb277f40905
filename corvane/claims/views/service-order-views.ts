import { ChangeDetectionStrategy, Component } from '@angular/core';

import type { ChangeContactRkoModel } from 'corvane/claims/service-orders/change-contact-rko.model';
import type { ChangeEmailModel } from 'corvane/claims/service-orders/change-email.model';
import type { ChangeNumberOrderModel } from 'corvane/claims/service-orders/change-number-order.model';
import type { PushInformCreateOrderModel } from 'corvane/claims/service-orders/push-inform-create-order.model';
import type { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import { DocumentRevocationModel, describeField } from 'corvane/document/models/document-revocation.model';
import { ClaimRow } from './claim-row';
import { ClaimRowsComponent, ClaimView } from './claim-rows.component';

@Component({
  selector: 'app-change-email',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ChangeEmailComponent extends ClaimView<ChangeEmailModel> {
  protected describe({ firstname, newEmail, oldEmail, secondname }: ChangeEmailModel): ClaimRow[] {
    return [
      ['Старый email', oldEmail],
      ['Новый email', newEmail],
      ['ФИО уполномоченого лица', [firstname, secondname].filter(Boolean).join(' ')],
    ];
  }
}

@Component({
  selector: 'app-change-number',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ChangeNumberComponent extends ClaimView<ChangeNumberOrderModel> {
  protected describe({ NewPhone }: ChangeNumberOrderModel): ClaimRow[] {
    return [['Новый номер', NewPhone]];
  }
}

@Component({
  selector: 'app-change-contact-rko',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ChangeContactRkoComponent extends ClaimView<ChangeContactRkoModel> {
  protected describe(claim: ChangeContactRkoModel): ClaimRow[] {
    if (claim.ApplicationType === 'email')
      return [
        ['Новый e-mail для целей РКО', claim.NewEmailRko],
        ['Старый e-mail', claim.OldEmailRko],
        ['ФИО сотрудника, создавшего заявление', claim.EmployeeFullname],
      ];
    if (claim.ApplicationType !== 'phone') return [];
    return [
      ['Новый телефон для целей РКО', claim.NewPhoneRko],
      ['Старый телефон', claim.OldPhoneRko],
      ['Фамилия', claim.Lastname],
      ['Имя', claim.Firstname],
      ['Отчество', claim.Middlename],
      ['Должность', claim.Post],
      ['ФИО сотрудника, создавшего заявление', claim.EmployeeFullname],
    ];
  }
}

@Component({
  selector: 'app-doc-push-notify',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class DocPushNotifyComponent extends ClaimView<PushInformCreateOrderModel> {
  protected describe({ DeviceName, DeviceNameOld, IsConnection }: PushInformCreateOrderModel): ClaimRow[] {
    const mainTitle = IsConnection ? 'Устройство подключения' : 'Устройство отключения';
    return [
      [mainTitle, DeviceName],
      ['Устройство отключения', DeviceNameOld || undefined],
    ];
  }
}

/** A document from the partners' platform, which only consists of files. */
@Component({
  selector: 'app-vornect-document',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class VornectDocumentComponent extends ClaimView<VornectDocumentCreateMobileModel> {
  protected describe({ Id }: VornectDocumentCreateMobileModel): ClaimRow[] {
    return [['Приложенные документы', { filesByDocumentId: Id }]];
  }
}

@Component({
  selector: 'app-request-cancel',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class RequestCancelComponent extends ClaimView<DocumentRevocationModel> {
  protected describe({ CancelDocName, Cause, DisplayedFields }: DocumentRevocationModel): ClaimRow[] {
    const fields = DisplayedFields.map((field): ClaimRow => [field.caption, describeField(field)]);
    return [['Причина', Cause], ['Отзываемый документ', CancelDocName], ...fields];
  }
}
