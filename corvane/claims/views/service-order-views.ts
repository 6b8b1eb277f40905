/*
 * Draws the claims whose rows need captions or choices of their own. Each component gets its claim
 * through the inherited `claim` input, which calls `describe` and stores the rows for the shared
 * template. This happens when a claim is set, so a later change inside the same object doesn't
 * redraw the rows. Most of these classes are loaded on demand through `views` in the registry of
 * service claims, which picks them by class name.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import type { ChangeContactRkoModel } from 'corvane/claims/service-orders/change-contact-rko.model';
import type { ChangeEmailModel } from 'corvane/claims/service-orders/change-email.model';
import type { ChangeNumberOrderModel } from 'corvane/claims/service-orders/change-number-order.model';
import type { PushInformCreateOrderModel } from 'corvane/claims/service-orders/push-inform-create-order.model';
import type { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import { DocumentRevocationModel, describeField } from 'corvane/document/models/document-revocation.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { ClaimRowsComponent, ClaimView } from './claim-rows.component';

@Component({
  selector: 'app-change-email',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ChangeEmailComponent extends ClaimView<ChangeEmailModel> {
  protected describe({ firstname, newEmail, oldEmail, secondname }: ChangeEmailModel): DetailRow[] {
    // The name is joined from the parts that exist, so a missing one leaves no stray space. With
    // neither part the value is an empty text, not undefined.
    return [
      ['Старый email', oldEmail],
      ['Новый email', newEmail],
      ['ФИО уполномоченого лица', [firstname, secondname].filter(Boolean).join(' '), 'always'],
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
  protected describe({ NewPhone }: ChangeNumberOrderModel): DetailRow[] {
    // Only the new number is shown; the rest of the claim is not used here.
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
  protected describe(claim: ChangeContactRkoModel): DetailRow[] {
    // One kind of claim covers two changes, and the type decides which fields are shown. The
    // comparison is exact, so 'Email' would not match.
    if (claim.ApplicationType === 'email')
      return [
        ['Новый e-mail для целей РКО', claim.NewEmailRko],
        ['Старый e-mail', claim.OldEmailRko],
        ['ФИО сотрудника, создавшего заявление', claim.EmployeeFullname],
      ];
    // A missing or unknown type gives an empty table instead of being treated as a phone change.
    // Below this line the type is 'phone', so a new type needs its own branch above.
    if (claim.ApplicationType !== 'phone') return [];
    // Shows the person's name in separate parts and the post, which the email branch leaves out.
    // The last row names the employee who made the claim.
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
  /**
   * `IsConnection` is a getter on the model's class, so the view needs a real model. A copy made
   * by spreading would lose it and be captioned as a disconnection.
   */
  protected describe({ DeviceName, DeviceNameOld, IsConnection }: PushInformCreateOrderModel): DetailRow[] {
    // Only the first caption depends on the action. When phone B is replaced by phone A with
    // action '1', the rows are 'Устройство подключения' with A and 'Устройство отключения' with B.
    const mainTitle = IsConnection ? 'Устройство подключения' : 'Устройство отключения';
    return [
      [mainTitle, DeviceName],
      ['Устройство отключения', DeviceNameOld],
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
  protected describe({ Id }: VornectDocumentCreateMobileModel): DetailRow[] {
    // Passes the document's id as a lookup object, not the files themselves. The view reads
    // nothing else from the claim, so its subject and filled fields don't appear here.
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
  protected describe({ CancelDocName, Cause, DisplayedFields }: DocumentRevocationModel): DetailRow[] {
    // The return type makes each pair a `DetailRow` tuple. The fields come from the claim itself,
    // so the number of rows varies, and `describeField` turns each into its value.
    const fields = DisplayedFields.map((field): DetailRow => [field.caption, describeField(field)]);
    // The reason and the revoked document come first, followed by the document's fields in the
    // order of `DisplayedFields`. With no fields, these two rows remain.
    return [['Причина', Cause, 'always'], ['Отзываемый документ', CancelDocName, 'always'], ...fields];
  }
}
