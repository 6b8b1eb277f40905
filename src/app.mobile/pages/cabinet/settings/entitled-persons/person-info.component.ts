/*
 * Shows the details of one contact person and offers to change them. The base class RecordPage
 * holds the record; this page supplies find to fetch it by id and show to turn it into rows for
 * the template. A button in the bar, present once the person is known, opens a sheet whose one
 * action leads to the edit form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/**
 * One line of the details. Rows without a value are filtered out by describe, so the template
 * doesn't test for them.
 */
interface PersonRow {
  /**
   * Also the key by which the template tracks rows, so labels have to differ from one another.
   */
  label: string;
  value?: string;
}

@Component({
  selector: 'person-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomIconComponent,
    CustomModalComponent,
    IconButtonComponent,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page
      title="Контактное лицо"
      urlBack="/cabinet/settings/persons-list"
      failedText="Не удалось получить данные контактного лица"
      [of]="reading"
    >
      @if (person) {
        <button
          inBar
          type="button"
          icon-button="settings"
          class="action"
          [attr.aria-label]="'Действия' | translate"
          (click)="openSettings()"
        ></button>
      }
      <app-container-with-shadow>
        <h2>{{ person?.Fio }}</h2>
        @for (row of rows; track row.label) {
          <app-key-value [key]="row.label" [value]="row.value" />
        }
      </app-container-with-shadow>
    </app-page>
    @if (settingsVisible) {
      <app-custom-modal [showTabsOnClose]="true" (close)="settingsVisible = false">
        <span layer-name class="visually-hidden">{{ 'Действия' | translate }}</span>
        <button type="button" class="item" (click)="edit()">
          <app-custom-icon name="edit" color="var(--brand)" width="24" height="24" />
          {{ 'Изменить' | translate }}
        </button>
      </app-custom-modal>
    }
  `,
  styles: `
    .action {
      color: var(--text);
    }

    h2 {
      overflow-wrap: anywhere;
    }

    .item {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: var(--touch-target);
    }
  `,
})
export class PersonInfoComponent extends RecordPage<EntitledPersonModel> {
  /**
   * Empty until show has run, so the template can loop over it before the person is there.
   */
  rows: PersonRow[] = [];
  /**
   * Opened by the button in the bar and cleared either by the sheet's own close event or by edit.
   */
  settingsVisible = false;

  constructor(
    private readonly _persons: EntitledPersonsService,
    private readonly _router: Router,
  ) {
    super();
  }

  /**
   * Another name for the inherited record; undefined until there is one, which is why the template
   * uses person?.Fio.
   */
  get person(): EntitledPersonModel | undefined {
    return this.record;
  }

  goBack(): void {
    void this._router.navigateByUrl('/cabinet/settings/persons-list');
  }

  openSettings(): void {
    this.settingsVisible = true;
  }

  /**
   * Closes the sheet before navigating, so it isn't still open if this page is shown again.
   */
  edit(): void {
    this.settingsVisible = false;
    // As an array, the id is a path segment of its own that the router encodes: id 7 leads to
    // persons-list/7/edit. The person is known here, because the button that opens the sheet is
    // drawn only with one.
    void this._router.navigate(['/cabinet/settings/persons-list', this.person?.Id, 'edit']);
  }

  protected find(id: string): Observable<EntitledPersonModel> {
    return this._persons.getEntitledPerson(id);
  }

  /**
   * The rows are worked out here, once for each record shown, and not in the template, where
   * change detection would build them again on every pass.
   */
  protected override show(person: EntitledPersonModel): void {
    this.rows = describe(person);
  }
}

/**
 * Lists the filled-in fields in a fixed order. A person with only the position 'Директор' and a
 * phone gets two rows, the position first. The name is not among them, since the template shows it
 * as the heading.
 */
function describe(person: EntitledPersonModel): PersonRow[] {
  // The pipe is used as a plain object here, because the values are formatted outside a template.
  const phone = new FormatPhoneNumberPipe();
  return [
    { label: 'Имя и фамилия латиницей', value: person.FioLatin },
    { label: 'Должность', value: person.Position },
    { label: 'Обязанности', value: person.Responsibilities },
    { label: 'Телефон', value: phone.transform(person.Phone) },
    { label: 'Факс', value: person.Fax },
  ].filter(({ value }) => value);
}
