import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { CancelDocumentCreateMobileComponent } from './cancel-document-create-mobile.component';
import { CancelDocumentComponent } from './cancel-document.component';

/** Asks the bank for a payroll or another document of the salary project back. */
@Component({
  selector: 'cancel-salary-document-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CancelDocumentComponent, CustomButtonComponent, LoaderComponent, TextAreaFormControlComponent, TranslatePipe],
  providers: [DocumentFormManagerService],
  templateUrl: './cancel-document-create-mobile.component.html',
  styleUrl: './cancel-document-create-mobile.component.scss',
})
export class CancelSalaryDocumentCreateMobileComponent extends CancelDocumentCreateMobileComponent {}
