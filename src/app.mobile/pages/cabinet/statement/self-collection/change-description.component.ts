/*
 * Lets the user choose a new purpose for one paid-in operation and sends the change to be signed.
 * On `begin` a form that was kept earlier is resumed; otherwise `reading` runs `_prepare`, which
 * takes the operation from the holder, loads the parts of the purpose and builds the form.
 * `submit` wraps the save in the inherited `carryOut` and returns to the list unless the user
 * cancelled.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, NEVER, Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { ChangeDescriptionFormViewModel } from 'corvane/statement/self-collection/change-description-form.view-model';
import { SelfCollectionService } from 'corvane/statement/self-collection/self-collection.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { MeansNoticeComponent } from 'src/app.mobile/custom.module/document/form/means-notice.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SelfInkassOperationHolder } from './self-inkass-operation.holder';

/**
 * Must match the route of the operations list, as both a finished change and an opening without an
 * operation lead there.
 */
const listPage = '/cabinet/statement/self-collection';

/** Changes the purpose of a self-collection; the change becomes valid when the claim is signed. */
@Component({
  selector: 'change-description',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DatePipe,
    KeyValueComponent,
    MeansNoticeComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Изменение назначения платежа" [form]="Model" [of]="Model ? undefined : reading">
      @if (Model && Model.Initialized) {
        @let operation = Model.Operation;
        <means-notice #means />
        <app-container-with-shadow>
          <app-key-value key="Операция">№ {{ operation.DocNumber }}, {{ operation.DocDate | date: 'dd.MM.yyyy' }}</app-key-value>
          <app-key-value key="Сумма" [value]="operation.Amount" [currency]="operation.Currency" />
          <app-key-value key="Прежнее назначение" [value]="operation.Description" />
        </app-container-with-shadow>
        <app-container-with-shadow>
          <select-control [model]="Model.ControlsMap.Description" [form]="Model.Form" />
          <h2>{{ 'Новое назначение' | translate }}</h2>
          <p>
            <span class="ground">{{ Model.Ground1 }}</span>
            {{ Model.SelectedDescription?.Description }}
            <br />
            {{ Model.Ground3 }}
          </p>
        </app-container-with-shadow>
        @if (means.canSign) {
          <app-custom-button [loading]="Model.isUnderWay" [disabled]="Model.Form.invalid" (click)="submit()">
            {{ 'Подписать и отправить' | translate }}
          </app-custom-button>
        }
      }
    </app-page>
  `,
  styles: `
    h2 {
      margin: var(--space-4) 0 var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
    }

    p {
      overflow-wrap: anywhere;
    }

    .ground {
      color: var(--text-muted);
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class ChangeDescriptionComponent extends KeptFormPage<ChangeDescriptionFormViewModel> {
  /**
   * The form that `_prepare` emits arrives in `show`, which hands it to the inherited `open()`
   * wrapped in a function.
   */
  readonly reading = new Reading(() => this._prepare(), { isFixed: true, show: (form) => this.open(() => form) });

  constructor(
    private readonly _chosen: SelfInkassOperationHolder,
    private readonly _purposes: SelfCollectionService,
    private readonly _router: Router,
  ) {
    super();
  }

  /**
   * A resumed form needs no request, so `reading` is not started for it. The template fits this:
   * it passes `reading` to the page only as long as there is no `Model`, or a resumed form would
   * wait for a read that never began.
   */
  override begin(): void {
    if (!this.resume()) this.reading.readAnew();
  }

  submit(): void {
    const { Model: form } = this;
    // Blocks a second tap while the first save is still running, and narrows `Model` to a form
    // that exists.
    if (!form || form.isUnderWay) return;
    this.carryOut(form, this._purposes.save(form.toModel())).subscribe({
      // After 'cancelled' the page stays open with the form as it was, so the user can try again;
      // any other outcome ends the work here.
      next: (outcome) => outcome !== 'cancelled' && this.goBack(),
      error: (failure) => this._modals.showError(failure),
    });
  }

  goBack(): void {
    // Replaces the history entry, so that "back" from the list doesn't lead to the form that was
    // just left.
    void this._router.navigateByUrl(listPage, { replaceUrl: true });
  }

  /**
   * Emits a form that is ready to show. The operation comes from the holder and not from the
   * address, which carries only its id.
   */
  private _prepare(): Observable<ChangeDescriptionFormViewModel> {
    const { operation } = this._chosen;
    if (!operation) {
      // After a reload no operation is chosen.
      this.goBack();
      // Neither emits nor completes, so `show` never receives a missing form and no failure is
      // displayed while the navigation to the list takes over.
      return NEVER;
    }
    return this._purposes.getPurposeParts(operation).pipe(
      map((parts) => {
        // The form is filled with the loaded parts before it is emitted, as the template draws
        // nothing of it until `Initialized` is true.
        const form = new ChangeDescriptionFormViewModel(operation);
        form.initialize(parts);
        return form;
      }),
    );
  }
}
