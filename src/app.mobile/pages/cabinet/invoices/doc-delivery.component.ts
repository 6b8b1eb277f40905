/*
 * Collects the wanted documents and the address, then opens the page for a new letter with the
 * finished text instead of sending anything itself. `begin` has the base page open the form, and
 * the template shows its fields as long as `Model` is set. Submitting the form and tapping the
 * button both end in `write`, which passes the subject and the text on as query parameters.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DocDeliveryFormViewModel, docDelivery } from './doc-delivery-form.view-model';

/** Asks the bank to deliver documents: the fields are put together into a letter. */
@Component({
  selector: 'app-doc-delivery',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    KwFormGroupMobileComponent,
    PageComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Доставка документов" urlBack="/cabinet/invoices" [form]="Model">
      @if (Model; as model) {
        @let fields = model.ControlsMap;
        <form (submit)="$event.preventDefault(); write()">
          <kw-form-group [isFirst]="true">
            <textarea-control [model]="fields.documents" [form]="model.Form" />
          </kw-form-group>
          <h2>{{ 'Адрес доставки' | translate }}</h2>
          <kw-form-group>
            <text-control [model]="fields.zip" [form]="model.Form" />
            <text-control [model]="fields.state" [form]="model.Form" />
            <text-control [model]="fields.city" [form]="model.Form" />
            <text-control [model]="fields.street" [form]="model.Form" />
            <div class="row">
              <text-control [model]="fields.house" [form]="model.Form" />
              <text-control [model]="fields.build" [form]="model.Form" />
              <text-control [model]="fields.flat" [form]="model.Form" />
            </div>
          </kw-form-group>
          <app-custom-button (click)="write()">{{ 'Продолжить' | translate }}</app-custom-button>
        </form>
      }
    </app-page>
  `,
  styles: `
    h2 {
      margin: var(--space-4) 0 var(--space-2);
    }

    .row {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--space-3);
    }

    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class DocDeliveryComponent extends KeptFormPage<DocDeliveryFormViewModel> {
  constructor(private readonly _router: Router) {
    super();
  }

  override begin(): void {
    // The view model initializes itself in its constructor, so the factory has nothing more to
    // prepare.
    this.open(() => new DocDeliveryFormViewModel());
  }

  /** The form stays until the letter has been saved, as the user may come back to correct it. */
  write(): void {
    // A local constant lets TypeScript keep the check for a missing form valid in the lines below.
    const { Model: form } = this;
    if (!form) return;
    // The button isn't disabled for an invalid form. An attempt with, say, an empty `house` ends
    // here: the form is marked as touched and the letter page isn't opened.
    if (form.Form.invalid) return form.markAsTouched();
    // Without `replaceUrl` this page keeps its place in the history, so going back from the letter
    // leads here again. The router encodes the line break and the Cyrillic text for the address.
    void this._router.navigate(['/cabinet/mail/new-mail'], { queryParams: { title: docDelivery, message: form.toModel().message } });
  }
}
