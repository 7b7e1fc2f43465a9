/*
 * Sets up chart.js once, when first imported: it registers the parts that charts need, sets the
 * defaults they share and hands on the same `Chart`. Theme colours and font are read at that
 * moment, so the style sheets and `document.body` must be there before it.
 */
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  DoughnutController,
  Filler,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  PieController,
  PointElement,
  RadarController,
  RadialLinearScale,
  Tooltip,
} from 'chart.js'
import { axisText } from './axisText'
import { themeColor } from './colors'

// chart.js throws on a chart type or scale that is not registered.
Chart.register(BarController, DoughnutController, LineController, PieController, RadarController, RadialLinearScale)
Chart.register(ArcElement, BarElement, LineElement, PointElement, CategoryScale, LinearScale, Filler, Legend, Tooltip)

Chart.defaults.maintainAspectRatio = false
Chart.defaults.color = themeColor('--ot-text-soft')
Chart.defaults.borderColor = themeColor('--ot-line')
Chart.defaults.font.family = getComputedStyle(document.body).fontFamily
Chart.defaults.plugins.legend.display = false
Chart.defaults.set('scales.category', { grid: { display: false }, ticks: { maxRotation: 0, autoSkipPadding: 12 } })
// `axisText` gets the bare tick value first and ignores the other arguments: 25000 reads 2.5万.
Chart.defaults.set('scales.linear', {
  border: { display: false },
  grid: { drawTicks: false },
  ticks: { maxTicksLimit: 5, padding: 6, callback: axisText },
})
Chart.defaults.set('datasets.bar', { maxBarThickness: 28 })
// With a border, the pie of a single category has a cut.
Chart.defaults.elements.arc.borderWidth = 0

export { Chart }
