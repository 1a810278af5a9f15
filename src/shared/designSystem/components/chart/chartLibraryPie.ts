import 'echarts/lib/chart/pie';
import 'echarts/lib/component/markPoint';

export { init } from './chartLibrary';
