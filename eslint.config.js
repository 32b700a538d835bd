// @ts-check
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

// The rooms of src/, lowest first. A room imports from itself and from the rooms of the lines above it.
const floors = [
  ['reference', 'device'],
  ['tenant'],
  ['models'],
  ['rules'],
  ['messages'],
  ['navigation'],
  ['session', 'reports'],
  ['ui'],
  ['screens'],
  ['app'],
];

/**
 * Matches the Angular HTTP module itself and a relative path that ends in tenant/data-access, such
 * as '../../tenant/data-access'. The closing $ keeps longer paths out of it. The message serves
 * the ban on fetch and XMLHttpRequest below as well.
 */
const noRequests = {
  regex: '^(@angular/common/http|(\\.\\./)+tenant/data-access)$',
  message: 'Pages send no requests of their own: ask a model, or a service of session/ or reports/.',
};

/**
 * The rooms that may not send requests. The list is read twice, for the import bans in `borders`
 * and for the banned globals, so a room added here gets both.
 */
const pages = ['ui', 'screens'];

/** What is imported on the way, by `import()`, and types taken from there. */
const importOnTheWay = ({ regex, message }) => ({
  selector: `:matches(ImportExpression, TSImportType) > Literal[value=/${regex.replaceAll('/', '\\/')}/]`,
  message,
});

/**
 * Makes one config object per room, twelve from the ten floors. The position in `floors` decides
 * what a room may import, so moving a line there changes the borders.
 */
const borders = floors.flatMap((rooms, floor) =>
  rooms.map((room) => {
    // What lies above the room, plus its neighbours on the same floor. For session/ that gives ui,
    // screens, app and reports.
    const closed = [...floors.slice(floor + 1).flat(), ...rooms.filter((neighbour) => neighbour !== room)];
    // For ui/ the pattern becomes ^(\.\./)+(screens|app|main)(/|$), which stops
    // '../../screens/home' but not './screens'. With 'main' in the list the group isn't empty even
    // for app/, the top floor.
    const higherRooms = {
      regex: `^(\\.\\./)+(${[...closed, 'main'].join('|')})(/|$)`,
      message: `Imports run upwards only: ${floors.map((names) => names.join(', ')).join(' ← ')}. Declare an abstract class in ${room}/ and let the upper room provide it.`,
    };
    // One list feeds both rules below, so a static import and an `import()` of the same path are
    // refused with the same message.
    const closedImports = pages.includes(room) ? [higherRooms, noRequests] : [higherRooms];
    // ESLint replaces a rule's options when a later object sets the rule again and doesn't merge
    // them. The patterns for a room therefore have to stand together in this one object.
    return {
      files: [`src/${room}/**/*.ts`],
      rules: {
        'no-restricted-syntax': ['error', ...closedImports.map(importOnTheWay)],
        '@typescript-eslint/no-restricted-imports': [
          'error',
          {
            patterns: [
              ...closedImports,
              {
                regex: '^@ionic/angular$',
                allowTypeImports: true,
                message:
                  'Import each control from its own entry, such as @ionic/angular/ion-button: this one loads them all.',
              },
              {
                regex: '^(\\.\\./)+simulator/(?!wire/)',
                message: 'Of the simulator the app knows the wire types alone.',
              },
            ],
          },
        ],
      },
    };
  }),
);

/**
 * `withoutGlobals` turns these into bans on the bare names and on forms like window.location.
 */
const onlyTransitionServiceMoves = ['history', 'location'].map((name) => ({
  name,
  message: 'Only TransitionService touches the address and the history of the page.',
}));
/**
 * Closes the way round the import ban, since these two need no import.
 */
const onlyLowerRoomsAsk = ['fetch', 'XMLHttpRequest'].map((name) => ({ name, message: noRequests.message }));

/** By their names alone, and as members of what holds them. */
const withoutGlobals = (globals) => ({
  'no-restricted-globals': ['error', ...globals],
  'no-restricted-properties': [
    'error',
    ...globals.flatMap(({ name, message }) =>
      ['window', 'document', 'globalThis', 'self'].map((object) => ({ object, property: name, message })),
    ),
    { object: 'vi', property: 'waitFor', message: 'It gives up after a second: call waitFor of src/testing/.' },
  ],
});

/**
 * Order counts, as later objects win for the files they share. The block for `pages` repeats the
 * bans on history and location because its options replace those of the src/ block, and the
 * exception for wait-for.ts has to come after both.
 */
export default tseslint.config(
  {
    ignores: [
      'dist/',
      'android/',
      'ios/',
      'src/device/phone/wifi-gateway/android/build/',
      '.angular/',
      'test-results/',
      'playwright-report/',
      'src/start-page/',
    ],
  },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.strict],
    languageOptions: {
      parserOptions: {
        project: ['tsconfig.app.json', 'tsconfig.spec.json', 'tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': 'error',
      '@typescript-eslint/no-extraneous-class': 'off',
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      ...withoutGlobals(onlyTransitionServiceMoves),
    },
  },
  {
    files: pages.map((room) => `src/${room}/**/*.ts`),
    rules: withoutGlobals([...onlyTransitionServiceMoves, ...onlyLowerRoomsAsk]),
  },
  ...borders,
  { files: ['src/testing/wait-for.ts'], rules: { 'no-restricted-properties': 'off' } },
  { files: ['simulator/**/*.ts', 'tools/**/*.ts', 'journeys/**/*.ts'], rules: { 'no-console': 'off' } },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: { '@angular-eslint/template/eqeqeq': ['error', { allowNullOrUndefined: true }] },
  },
);
