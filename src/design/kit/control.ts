import type { ComponentProps } from 'react'
import type { AccessibilityState, Pressable, StyleProp, ViewStyle } from 'react-native'
import { appSize } from '../appStyles'
import { vordaTheme } from '../vordaTheme'

/** What every component of the kit takes beside its own properties. */
export interface LayoutProps {
  /** Margins, alignment and position, applied last to the outermost box. */
  layout?: StyleProp<ViewStyle>
}

/** The properties a pressable component hands on to its box. */
export type ControlProps = Omit<ComponentProps<typeof Pressable>, 'style' | 'children' | 'disabled'> &
  LayoutProps

export interface CanDisable {
  disabled?: boolean
}

/**
 * On Android the words would mix with the ground below them, unless the control also says
 * `needsOffscreenAlphaCompositing`.
 */
export const dimmed = vordaTheme.component.actionButton.base.disabled.root

/** What browsers call the selected one: a tab, a button that is on, the one of a list that shows. */
type Selected = 'aria-selected' | 'aria-pressed' | 'aria-current'

/** A control's state under the names that Android and the browser both read; only Android calls all selected. */
export const ariaState = (
  { busy, checked, disabled, expanded, selected }: AccessibilityState,
  name: Selected = 'aria-pressed',
) => ({
  'aria-busy': busy,
  'aria-checked': checked,
  'aria-disabled': disabled,
  'aria-expanded': expanded,
  accessibilityState: { selected },
  ...({ [name]: selected } as Partial<Record<Selected, boolean>>),
})

/** Said outright, "not disabled" would overrule the state that a caller gives a control to be read aloud. */
export const blocked = (disabled?: boolean) => disabled || undefined

/** How far a control reacts beyond an edge so that a finger finds it. */
export const hitSlopFor = (side: number): number => Math.max(0, (appSize.target - side) / 2)

/** For controls that are wide enough and only too low. */
export const verticalHitSlop = (height: number) => ({ top: hitSlopFor(height), bottom: hitSlopFor(height) })
