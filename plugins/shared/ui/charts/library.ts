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
  Tooltip,
} from 'chart.js'
import { themeColor } from './colors'

Chart.register(BarController, DoughnutController, LineController, PieController)
Chart.register(ArcElement, BarElement, LineElement, PointElement, CategoryScale, LinearScale, Filler, Legend, Tooltip)

Chart.defaults.maintainAspectRatio = false
Chart.defaults.color = themeColor('--ot-text-soft')
Chart.defaults.borderColor = themeColor('--ot-line')
Chart.defaults.font.family = getComputedStyle(document.body).fontFamily
Chart.defaults.plugins.legend.display = false

export { Chart }
