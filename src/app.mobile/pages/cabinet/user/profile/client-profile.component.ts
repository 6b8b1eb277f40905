import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription } from 'rxjs';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

interface ProfileRow {
  label: string;
  value?: string;
}

/** What the bank knows of the client, for those who are about to order something by it. */
@Component({
  selector: 'app-client-profile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, LoaderComponent, TranslatePipe],
  template: `
    <h2>{{ 'Данные организации' | translate }}</h2>
    <loader [loading]="loading" />
    @if (failed) {
      <p role="alert">{{ 'Не удалось получить данные организации' | translate }}</p>
    }
    @for (row of rows; track row.label) {
      <app-key-value [key]="row.label" [value]="row.value || ('Не указано' | translate)" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-height: var(--space-16);
    }
  `,
})
export class ClientProfileComponent implements OnInit, OnDestroy {
  rows: ProfileRow[] = [];
  loading = true;
  failed = false;

  private _reading?: Subscription;

  constructor(private readonly _userService: UserCorporateService) {}

  ngOnInit(): void {
    this._reading = this._userService
      .getOrganization()
      .pipe(finalize(() => (this.loading = false)))
      .subscribe({
        next: (organization) => (this.rows = describe(organization)),
        error: () => (this.failed = true),
      });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}

function describe(organization: OrganizationInfoModel): ProfileRow[] {
  return [
    { label: 'Наименование', value: organization.FullName },
    { label: 'Наименование латиницей', value: organization.IntName },
    { label: 'ИНН', value: organization.INN },
    { label: 'КПП', value: organization.KPP },
    { label: 'ОГРН', value: organization.OGRN },
    { label: 'Юридический адрес', value: organization.LawAddress },
    { label: 'Руководитель', value: organization.Director },
    { label: 'Телефон', value: new FormatPhoneNumberPipe().transform(organization.PhoneRKO) },
    { label: 'Электронная почта', value: organization.EmailRKO },
  ];
}
