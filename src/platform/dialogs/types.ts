export interface DialogButton {
  label: string
  role?: 'cancel' | 'destructive'
}

export interface Dialogs {
  /** Shows a dialog. Returns the index of the pressed button, or null when the viewer closes the dialog. */
  ask(title: string, message: string, buttons: readonly DialogButton[]): Promise<number | null>
}
