import { Directive, inject } from '@angular/core';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentCreateFormViewModel } from 'corvane/contragent/edit-form/contragent-create-form.view-model';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';

/** A page around `<contragent-edit>`, which creates the form as soon as the page knows its initial data. */
@Directive()
export abstract class ContragentFormPage extends KeptFormPage<ContragentCreateFormViewModel> {
  /** The initial data of the form. */
  contragent?: ContragentModel;
  /** The initial data are known, so the form can be created. */
  isReady = false;

  private readonly _back = inject(GoBackService);

  protected toContragent(id: string): void {
    this._ending.goOn(this._page, ['/cabinet/contragents', id]);
  }

  /** "Отмена" does the same as the arrow in the bar. */
  protected cancel(): void {
    this._back.pressArrow();
  }

  protected start(contragent?: ContragentModel): void {
    this.contragent = contragent;
    this.isReady = true;
  }

  protected override clear(): void {
    this.isReady = false;
    super.clear();
  }
}
