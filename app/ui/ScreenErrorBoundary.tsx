import { Component, type ComponentType, type ReactNode } from "react"

export type ErrorView = ComponentType<{ error: unknown; retry: () => void }>

/** Shows the app's error view in place of a screen that broke; the other screens live on. */
export class ScreenErrorBoundary extends Component<{ view: ErrorView; children: ReactNode }> {
  override state = { failed: false, error: undefined as unknown }

  static getDerivedStateFromError(error: unknown) {
    return { failed: true, error }
  }

  private readonly retry = () => this.setState({ failed: false, error: undefined })

  override render() {
    const { view: View, children } = this.props
    if (!this.state.failed) return children
    return <View error={this.state.error} retry={this.retry} />
  }
}
