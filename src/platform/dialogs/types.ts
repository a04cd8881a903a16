export interface DialogButton {
  label: string
  role?: 'cancel' | 'destructive'
}

export interface Dialogs {
  /** Asks and answers with the index of the button; null when the person left without choosing. */
  ask(title: string, message: string, buttons: readonly DialogButton[]): Promise<number | null>
}
