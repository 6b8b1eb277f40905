/*
 * Shows the screens for the user, companies, devices and client profile with fixed data instead of
 * a server's. The component provides plain objects in place of three services, and whatever its
 * children inject under those tokens answers from the constants here. The names feed both the
 * company models and the organization, so a change to them shows in several states. Angular
 * doesn't compare a useValue object with the class it replaces, so a member that a child needs and
 * the object lacks shows up only at run time.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BehaviorSubject, NEVER, of } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCreatePinService } from 'corvane/security/pin/user-create-pin.service';
import { SelectCompanyComponent } from 'corvane/user/components/companies/select-company.component';
import { UserInfoCompanyListComponent } from 'corvane/user/components/companies/user-info-company-list.component';
import { UserInfoComponent } from 'corvane/user/components/companies/user-info.component';
import { CompanyModel } from 'corvane/user/models/company.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { AccountSelectPage } from 'src/app.mobile/pages/cabinet/user/account-select.page';
import { ClientProfileComponent } from 'src/app.mobile/pages/cabinet/user/profile/client-profile.component';
import { UserDevicesComponent } from 'src/app.mobile/pages/cabinet/user/profile/user-devices.component';
import { UserProfileMobileComponent } from 'src/app.mobile/pages/cabinet/user/profile/user-profile-mobile.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * The order matters: the index decides which company is active or pinned, and the organization
 * takes its short name from the first entry and its full name from the second. The second is very
 * long to show how the layouts cope.
 */
const names = [
  'ООО «Орлов и партнёры»',
  'Общество с ограниченной ответственностью «Научно-производственное объединение «Северо-Западные энергетические системы и технологии»»',
  'ИП Орлов М. А.',
];

/**
 * Makes new models on each call, so a change to one list doesn't reach another. The flags are the
 * strings 'true' and 'false', not booleans: index 0 is active, index 1 is neither active nor
 * pinned, and index 2 is pinned.
 */
const companies = () =>
  names.map(
    (name, index) =>
      new CompanyModel({ id: String(index), name, active: index ? 'false' : 'true', pinned: index === 2 ? 'true' : 'false' }),
  );

/**
 * Assigning to an instance keeps the class's prototype, which a plain object with the same fields
 * would lack.
 */
const organization = Object.assign(new OrganizationInfoModel(), {
  INN: '7736050003',
  KPP: '773601001',
  FullName: names[1],
  ShortName: names[0],
  LawAddress: '115093, г. Москва, вн. тер. г. муниципальный округ Даниловский, ул. Люсиновская, д. 36, стр. 1, помещ. 12Н',
  PhoneRKO: '74951234502',
  EmailRKO: 'glavnaya.buhgalteria.severo-zapad@orlov-partners-energy.example',
});

/**
 * The subject and getOrganization hand out the same organization object, but the subject stays
 * open while the other completes after one value.
 */
const user = {
  IsDemoMode: false,
  userOrganization$: new BehaviorSubject(organization),
  getOrganization: () => of(organization),
  getCompanies: () => of(companies()),
  getEmployee: () =>
    of({ FullName: 'Орлов Михаил Андреевич', Name: 'Михаил', Surname: 'Орлов', SignatureTypeName: SignatureTypeEnum.First }),
  // NEVER neither emits nor completes, so whatever a caller does after a successful change doesn't
  // run and the showcase stays as it is.
  changeCompany: () => NEVER,
  // Reports success at once but stores nothing: the next getCompanies again has only the third
  // company pinned.
  pinCompany: () => of(undefined),
};

const pins = {
  getDeviceList: () =>
    of({
      deviceList: [
        { id: '1', deviceId: '1', name: 'iPhone 15 Pro', lastLoginTime: '2026-04-27T08:41:07+03:00' },
        { id: '2', deviceId: '2', name: 'Samsung Galaxy S24 Ultra 5G главного бухгалтера', lastLoginTime: '2026-05-02T15:05:09+03:00' },
      ],
    }),
  // Also succeeds without an effect, so a list loaded again still has both devices.
  deleteUserDevices: () => of(undefined),
};

/**
 * The deviceId '0' matches neither entry of the device list, so this phone is not among the listed
 * ones.
 */
const phone = {
  isMobile: () => true,
  getDeviceInfo: () => of({ deviceId: '0', deviceBrand: 'Google', deviceName: 'Google Pixel 9', platform: 'android' }),
};

/**
 * The providers belong to this component, so the replacements reach only it and its children. The
 * call to initialize stands in an interpolation and therefore runs at each check of the template,
 * with the same array each time.
 */
@Component({
  selector: 'user-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountSelectPage,
    ClientProfileComponent,
    DevStateComponent,
    SelectCompanyComponent,
    UserDevicesComponent,
    UserInfoCompanyListComponent,
    UserInfoComponent,
    UserProfileMobileComponent,
  ],
  providers: [
    { provide: UserCorporateService, useValue: user },
    { provide: UserCreatePinService, useValue: pins },
    { provide: IPlatformMobileService, useValue: phone },
  ],
  template: `
    <dev-state name="Пользователь"
      ><div class="screen tall"><account-select /></div
    ></dev-state>
    <dev-state name="Список настроек"><user-profile [CurrentUser]="{ Login: 'director' }" /></dev-state>
    <dev-state name="Устройства"
      ><div class="screen"><user-devices /></div
    ></dev-state>
    <dev-state name="Выбор компании при входе"
      ><div class="card"><select-company #choice />{{ choice.initialize(companies) }}</div></dev-state
    >
    <dev-state name="Все компании"
      ><div class="card"><kw-user-info-company-list isShowAdditionalControls [companies]="companies" [model]="search" /></div
    ></dev-state>
    <dev-state name="Организация"><kw-user-info /></dev-state>
    <dev-state name="Данные клиента"
      ><div class="card"><app-client-profile /></div
    ></dev-state>
  `,
  styles: `
    .screen {
      position: relative;
      height: 520px;
      overflow: hidden;
      border: 1px solid var(--border);
      border-radius: var(--radius-xl);
    }

    .tall {
      height: 1300px;
    }

    .card {
      padding: var(--space-4);
      background: var(--surface);
      border-radius: var(--radius-l);
    }
  `,
})
export class UserShowcaseComponent {
  /**
   * The initializer calls the function of the module, not this field of the same name. The
   * template passes this one array to both the choice at login and the full list, so they share
   * their models.
   */
  protected readonly companies = companies();
  protected readonly search = new SearchFormViewModel();
}
