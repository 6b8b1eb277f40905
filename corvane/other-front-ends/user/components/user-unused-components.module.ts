/*
 * Gathers components for registration, login change, PIN creation and logout into one NgModule, so
 * that a module importing it can use them in its templates. One list feeds both the imports and
 * the exports. The Angular modules are imported but not passed on, so an importer whose own
 * templates need form directives has to import `ReactiveFormsModule` itself.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { BrowserModule } from '@angular/platform-browser';

import { AccountRegisterConfirmPersonalMobileComponent } from 'corvane/security/registration/account-register-confirm-personal-mobile.component';
import { AccountRegisterFormPersonalMobileComponent } from 'corvane/security/registration/account-register-form-personal-mobile.component';
import { ChangeLoginConfirmPersonalMobileComponent } from 'corvane/security/registration/change-login-confirm-personal-mobile.component';
import { CreatePinConfirmPersonalMobileComponent } from 'corvane/security/registration/create-pin-confirm-personal-mobile.component';
import { KwAccountRegisterFirstStepPersonalMobileComponent } from 'corvane/security/registration/kw-account-register-first-step-personal-mobile.component';
import { KwAccountRegisterSecondStepPersonalMobileComponent } from 'corvane/security/registration/kw-account-register-second-step-personal-mobile.component';
import { KwLogoutPersonalMobileComponent } from 'corvane/user/components/kw-logout-personal-mobile.component';

/**
 * An NgModule may export only what it declares or imports, so this list has to stand in both
 * places. Nothing is declared here, hence each entry must be a standalone component.
 */
const pieces = [
  AccountRegisterFormPersonalMobileComponent,
  AccountRegisterConfirmPersonalMobileComponent,
  KwAccountRegisterFirstStepPersonalMobileComponent,
  KwAccountRegisterSecondStepPersonalMobileComponent,
  ChangeLoginConfirmPersonalMobileComponent,
  KwLogoutPersonalMobileComponent,
  CreatePinConfirmPersonalMobileComponent,
];

/** What front ends for private clients use. It brings the browser's module along, so only a root may import it, never a lazy route. */
@NgModule({ imports: [CommonModule, BrowserModule, ReactiveFormsModule, ...pieces], exports: pieces })
export class UserUnusedComponentsModule {}
