import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { CancelDocumentCreateMobileComponent } from './cancel-document-create-mobile.component';
import { CancelSalaryDocumentCorporateMobileComponent } from './cancel-salary-document-corporate-mobile.component';

/** Asks the bank to revoke a payroll or another document of the salary project. */
@Component({
  selector: 'cancel-salary-document-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CancelSalaryDocumentCorporateMobileComponent,
    CustomButtonComponent,
    LoaderComponent,
    TextAreaFormControlComponent,
    TranslatePipe,
  ],
  providers: [DocumentFormManagerService],
  template: `
    <h2>{{ 'Отзыв документа' | translate }}</h2>
    @if (Document && Form) {
      <cancel-salary-document #card [Document]="Document" />
      @if (card.canBeRecalled) {
        <textarea-control [model]="Form.ControlsMap['Cause']" [options]="{ label: 'Причина отзыва' | translate }" />
      }
      <div class="buttons">
        @if (card.canBeRecalled) {
          <app-custom-button [disabled]="isBusy || !Form.Valid" (click)="revoke()">{{ 'Отозвать' | translate }}</app-custom-button>
        }
        <app-custom-button type="link" [disabled]="isBusy" (click)="cancel.next(undefined)">{{ 'Отмена' | translate }}</app-custom-button>
      </div>
    } @else {
      <div class="waiting"><loader typeBg="transparent" [loading]="true" /></div>
    }
  `,
  styleUrl: './cancel-document-create-mobile.component.scss',
})
export class CancelSalaryDocumentCreateMobileComponent extends CancelDocumentCreateMobileComponent {}
