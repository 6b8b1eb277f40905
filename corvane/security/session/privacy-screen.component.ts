import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'privacy-screen', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
export class PrivacyScreenComponent {}
