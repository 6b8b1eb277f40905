/*
 * Configures ESLint for the app, its library and their templates, mostly to enforce the project's
 * own conventions. The constants describe forbidden syntax and imports, each with a message that
 * names the way to go instead, and the exported list assigns them to folders. Where several
 * entries set the same rule for a file, the last one replaces the options of the others, so the
 * order of entries matters and later entries repeat what should stay in force.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

const eager = {
  selector:
    'Decorator > CallExpression[callee.name="Component"] > ObjectExpression:not(:has(> Property[key.name="changeDetection"][value.property.name="Eager"]))',
  message: 'View models are plain mutable objects: every component says changeDetection: ChangeDetectionStrategy.Eager.',
};

/**
 * The first selector finds `Validators.required`, the second finds it taken out by destructuring,
 * as in `const { required } = Validators`. Both share one message.
 */
const blanks = [
  'MemberExpression[object.name="Validators"][property.name="required"]',
  'VariableDeclarator[init.name="Validators"] Property[key.name="required"]',
].map((selector) => ({ selector, message: 'Blanks would fill such a field: use filledIn.' }));
/** Only `ask` is made of it, which says so by `this`. */
const confirm = {
  selector: 'CallExpression[callee.property.name="showConfirm"]:not([callee.object.type="ThisExpression"])',
  message: 'Ask by IModalService.ask: it answers once, and translates its texts.',
};
/**
 * Finds comparisons such as `String(value) === 'true'`, whatever the operator between the two
 * sides.
 */
const flag = {
  selector: 'BinaryExpression[left.callee.name="String"][right.value="true"]',
  message: 'A flag that comes as a text or a boolean is read by isSet.',
};
/** Forms stay open while another day begins. */
const today = [
  'Property[key.name=/^(min|max)Date$/] > NewExpression[callee.name="Date"][arguments.length=0]',
  'NewExpression[callee.name=/^Date(Range)?FormControlViewModel$/] > NewExpression[callee.name="Date"][arguments.length=0]',
].map((selector) => ({ selector, message: 'Give the field a function (getBankNow): it follows the day.' }));
/**
 * The base set for `no-restricted-syntax`. ESLint doesn't merge the options of a rule, so each
 * later entry that adds a selector must spread this list again, or its files would lose these
 * checks. A new general restriction belongs here; one for some folders belongs in their entry.
 */
const everywhere = [eager, ...blanks, confirm, flag, ...today];

/** Who tells of an outcome by a notice that the user has to close: actions of documents and templates, orders of statements, the log-in. */
const noticeTellers = [
  'corvane/core/modals/**',
  'corvane/mobile/{modals,notices}/**',
  'corvane/document/{apply-document-action.ts,budget-signing/**}',
  'corvane/payment-order/transfer-form-manager.service.ts',
  'corvane/security/login/**',
  'corvane/statement/requested/history-print-account-statements-action.service.ts',
  'src/app.mobile/app-error-handler.ts',
  'src/app.mobile/custom.module/document/{*.ts,actions/**,details/document-info.component.ts}',
  'src/app.mobile/pages/account/login/**',
  'src/app.mobile/pages/cabinet/other/business-protection/lumerant.component.ts',
];

/** A window may outlive its version, whose files are gone then. */
const part = {
  selector: 'ImportExpression:not([source.value=/^@(capacitor|aparajita)/]):not(CallExpression[callee.name="loadPart"] ImportExpression)',
  message: 'Load it by loadPart(() => import(...)), which fetches the new version when the file is gone.',
};
/** Who hands a loader over to the router or to `loadPart`, or goes on without the file. */
const loaders = [
  '**/*.routes.ts',
  '**/*.kinds.ts',
  '**/*.spec.ts',
  'corvane/core/http-requests/interceptors/fingerprint.service.ts',
  'corvane/core/modals/alert-controller.ts',
  'src/app.mobile/options/initialize-cabinet-options.ts',
  'src/app.mobile/pages/cabinet/payments/counterparty-lists.ts',
];

/** A switch of the company ends every page with its cabinet: one that listens to it does what has been done. */
const companySwitch = ['ImportSpecifier[imported.name="companyEnd$"]', 'CallExpression[callee.property.name="onCompanyChange"]'].map(
  (selector) => ({
    selector,
    message: 'Pages end with their company (ARCHITECTURE.md): they need nothing for a switch.',
  }),
);
/** What outlives the pages. */
const companySwitchListeners = ['src/app.mobile/**/*.service.ts', 'src/app.mobile/pages/cabinet/cabinet-layout.page.ts'];

/**
 * The patterns cover paths from the root, such as `src/main`, as well as relative ones that climb
 * out of the library, such as `../../src/main`.
 */
const application = {
  group: ['src/*', '**/src/*', '**/app.mobile/**', 'bank/*', '**/bank/**'],
  message: 'The library never imports the application.',
};
/**
 * Kept apart from `application` because its scope differs: it also holds for `src`, but not for
 * the specs of the library or for that folder itself.
 */
const otherFrontEnds = {
  group: ['corvane/other-front-ends/*'],
  message:
    'The app has pieces of its own of the same names, in corvane/form-controls and corvane/mobile. What it lacks moves out of there.',
};
/** The library from below: a folder uses those of its own row and of the rows under it. What isn't named here is a feature. */
const layers = [
  ['core'],
  ['app', 'dictionary'],
  ['shared', 'mobile', 'form-controls'],
  ['mobile-native'],
  ['security', 'user', 'pay-control', 'access-control'],
  ['document', 'signing', 'history', 'certificates'],
];
/** Leaf files that a row may take from above. Let the list shrink. */
const leaves = [
  ['app/.+', 'form-controls/view-models/.+', 'shared/directives/container\\.directive', 'user/models/user-module\\.options'],
  ['form-controls/view-models/.+'],
  [],
  ['payment-order/qr/qr-text', 'security/options/mobile-security-module\\.options', 'security/session/user-base\\.service'],
  ['document/core/.+', 'document/models/document-(base\\.model|module\\.options)'],
  [
    'products/core/.+',
    'atm/atm\\.service',
    'contragent/contragent-types\\.enum',
    'mail/mail-type-codes\\.enum',
    'mail/mail\\.options',
    'payment-order/(corr-dirrections|gis-gmp)\\.enums?',
    'rko/rko\\.service',
    'salary-project/data/salary-project-(payroll|register)\\.model',
    'statement/swift-statement\\.model',
    'template/template\\.end-points',
  ],
];
/**
 * Makes one entry per row, pairing `layers` and `leaves` by index, so a new row needs its
 * counterpart in both. The lookahead permits folders up to the own row and the listed leaves. For
 * `core`, `corvane/core/x` and `corvane/app/x` pass, while `corvane/document/x` is reported unless
 * only types are imported. An empty list of leaves yields `()$`, which permits nothing more. The
 * pattern sees only paths that begin with `corvane/`.
 */
const layerRules = layers.map((folders, row) => ({
  files: folders.map((folder) => `corvane/${folder}/**/*.ts`),
  ignores: ['**/*.spec.ts', '**/*.testing.ts'],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            regex: `^corvane/(?!(${layers
              .slice(0, row + 1)
              .flat()
              .join('|')})/|(${leaves[row].join('|')})$)`,
            allowTypeImports: true,
            message: 'The layers import downwards (ARCHITECTURE.md).',
          },
        ],
      },
    ],
  },
}));

/**
 * The entries go from general to special. The one for `loaders` follows those with `part` and sets
 * the rule without it, which is how these files are excused; moved up, it would have no effect.
 * Imports of the library are set twice, as the second entry skips specs and the other front ends,
 * for which the first remains. The layer rules use the TypeScript plugin's rule of a different
 * name, so they add to the core rule instead of replacing it. Inline templates are extracted by
 * the processor and checked by the last entry like HTML files.
 */
export default tseslint.config(
  { ignores: ['dist/**', 'node_modules/**', '.angular/**', '.tmp/**', 'android/**', 'ios/**', 'test-results/**', 'playwright-report/**'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    rules: {
      'no-restricted-syntax': ['error', ...everywhere],
      '@typescript-eslint/no-unused-vars': [
        'error',
        { args: 'after-used', argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-empty-object-type': 'off',
      // Names are given by the bank's other front ends, and dependencies come through the constructor.
      '@angular-eslint/prefer-inject': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-output-rename': 'off',
      '@angular-eslint/no-input-rename': 'off',
    },
  },
  {
    files: ['corvane/**/*.ts', 'src/app.mobile/**/*.ts'],
    rules: { 'no-restricted-syntax': ['error', ...everywhere, part] },
  },
  {
    files: ['src/app.mobile/pages/**/*.ts', 'src/app.mobile/custom.module/**/*.ts'],
    ignores: companySwitchListeners,
    rules: { 'no-restricted-syntax': ['error', ...everywhere, part, ...companySwitch] },
  },
  {
    files: ['corvane/**/*.ts', 'src/app.mobile/**/*.ts'],
    ignores: noticeTellers,
    rules: {
      'no-restricted-properties': [
        'error',
        ...['showError', 'showSuccess'].map((property) => ({
          object: 'NotificationsService',
          property,
          message: 'Features tell the user by IModalService.',
        })),
      ],
    },
  },
  { files: loaders, rules: { 'no-restricted-syntax': ['error', ...everywhere] } },
  { files: ['corvane/mobile/modals/*.spec.ts'], rules: { 'no-restricted-syntax': ['error', eager, ...blanks] } },
  {
    files: ['src/**/*.ts'],
    rules: { 'no-restricted-imports': ['error', { patterns: [otherFrontEnds] }] },
  },
  {
    files: ['corvane/**/*.ts'],
    rules: { 'no-restricted-imports': ['error', { patterns: [application] }] },
  },
  {
    files: ['corvane/**/*.ts'],
    ignores: ['corvane/other-front-ends/**', '**/*.spec.ts'],
    rules: { 'no-restricted-imports': ['error', { patterns: [application, otherFrontEnds] }] },
  },
  ...layerRules,
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: { '@angular-eslint/template/prefer-control-flow': 'error' },
  },
);
