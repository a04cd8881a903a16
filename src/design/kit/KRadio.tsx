import { CheckRow, type CheckRowProps } from './CheckRow'

export const KRadio = (props: CheckRowProps) => <CheckRow {...props} kind="radio" />
