/** Where forms keep what the user has entered. `Form` lies below `Root`, so removing `Root` forgets every form. */
export enum FormLocalStoragePath {
  Root = '_formAutosave',
  Form = '_formAutosave.form',
}
