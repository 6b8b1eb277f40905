/*
 * Reads the organisation when the component starts and lists its data as labelled rows. The
 * Reading holds the rows that describe has made from the answer, and the load state around them is
 * given the same Reading.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

interface ProfileRow {
  /**
   * Also the key by which the view tracks the rows, so no two rows may share a label.
   */
  label: string;
  /**
   * Undefined and an empty text are treated alike: the view shows 'Не указано' for both.
   */
  value?: string;
}

/** The client's data on the bank's record, shown before orders that use them. */
@Component({
  selector: 'app-client-profile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, LoadStateComponent, TranslatePipe],
  template: `
    <h2>{{ 'Данные организации' | translate }}</h2>
    <kw-load-state failedText="Не удалось получить данные организации" [of]="rows">
      @for (row of rows.value; track row.label) {
        <app-key-value [key]="row.label" [value]="row.value || ('Не указано' | translate)" />
      }
    </kw-load-state>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ClientProfileComponent implements OnInit {
  /**
   * The request is made when the reading runs, not when the field is set up.
   */
  readonly rows = new Reading(() => this._userService.getOrganization().pipe(map(describe)));

  constructor(private readonly _userService: UserCorporateService) {}

  ngOnInit(): void {
    // Runs once for each instance; later changes to the record don't show by themselves.
    this.rows.read();
  }
}

/**
 * The rows appear in the order given here. The phone number is formatted by calling the pipe
 * directly, so that each row carries finished text and the view can treat them all alike.
 */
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
