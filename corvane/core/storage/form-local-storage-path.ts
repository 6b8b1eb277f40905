/** Where forms store what the user has entered. `Form` lies below `Root`, so removing `Root` removes all forms. */
export enum FormLocalStoragePath {
  Root = '_formAutosave',
  Form = '_formAutosave.form',
}
