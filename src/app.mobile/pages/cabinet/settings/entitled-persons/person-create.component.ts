/*
 * Serves both for creating and for changing a contact person; the id in the route tells the two
 * apart. When the page begins, it first tries to resume a form, and otherwise reads the person and
 * opens a form from the result. Saving goes through the inherited saveRecord, and afterwards the
 * form gives way to the person's details.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { EntitledPersonFormViewModel } from 'corvane/user/entitled-persons/entitled-person-form.view-model';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** Adds a contact person of the company, or changes one. */
@Component({
  selector: 'person-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, PageComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <app-page
      failedText="Не удалось получить данные контактного лица"
      [title]="personId ? 'Изменить контактное лицо' : 'Новое контактное лицо'"
      [urlBack]="backUrl"
      [form]="Model"
      [of]="Model ? undefined : reading"
    >
      @if (Model; as form) {
        <app-container-with-shadow>
          <form (submit)="$event.preventDefault()">
            @for (control of form.Controls; track control.Name) {
              <text-control [model]="control" [form]="form.Form" />
            }
            <app-custom-button [disabled]="form.Form.invalid" [loading]="form.isUnderWay" (click)="save()">
              {{ 'Сохранить' | translate }}
            </app-custom-button>
            <app-custom-button type="link" (click)="showAlert()">{{ 'Отмена' | translate }}</app-custom-button>
          </form>
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styleUrl: '../settings-form.scss',
})
export class PersonCreateComponent extends KeptFormPage<EntitledPersonFormViewModel> {
  /**
   * Without an id no request is made: of() delivers a blank person at once, so creating and
   * changing take the same path through show.
   */
  readonly reading = new Reading(() => (this.personId ? this._persons.getEntitledPerson(this.personId) : of(new EntitledPersonModel())), {
    isFixed: true,
    // The form is built from the person just read, or from the blank one.
    show: (person) => this.open(() => new EntitledPersonFormViewModel(person)),
  });

  constructor(
    private readonly _persons: EntitledPersonsService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _goBack: GoBackService,
  ) {
    super();
  }

  override begin(): void {
    // The order matters: a reading ends in show, which opens a form from the stored data, so it is
    // made only if there was nothing to resume.
    if (!this.resume()) this.reading.readAnew();
  }

  /** Empty when a person is created. */
  get personId(): string {
    // Read from the current route each time: 'persons-list/7/edit' gives '7', while
    // 'persons-list/create' has no such parameter and gives ''.
    return this._route.snapshot.params['id'] ?? '';
  }

  get backUrl(): string {
    return addressOf(this.personId);
  }

  /**
   * By default leads back to the person in the route. After saving, the id comes from the service
   * instead, since a new person has none in the route. replaceUrl puts the target in the form's
   * place in the history, so the browser's way back doesn't reopen the form.
   */
  goBack(personId = this.personId): void {
    void this._router.navigateByUrl(addressOf(personId), { replaceUrl: true });
  }

  /** "Отмена" does the same as the arrow in the bar, which asks first if something has been entered. */
  showAlert(): void {
    this._goBack.pressArrow();
  }

  save(): void {
    const { Model: form } = this;
    // The button shows the same conditions, but its click is bound to the component's element, so
    // they are checked again here.
    if (!form || form.isUnderWay || form.Form.invalid) return;
    this.saveRecord(form, this._persons.saveEntitledPerson(form.toModel()), 'Контактное лицо сохранено', (id) => this.goBack(id));
  }
}

/** The address of the person's details, or of the list for a new person. */
function addressOf(personId: string): string {
  // '7' gives 'cabinet/settings/persons-list/7/view', and '' gives the list. The missing slash at
  // the start does no harm in navigateByUrl, which takes every address from the root.
  return personId ? `cabinet/settings/persons-list/${personId}/view` : 'cabinet/settings/persons-list';
}
